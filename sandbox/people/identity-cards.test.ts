/*
 * Registers fifty people besides the seeded ones and checks that no two get the same card number,
 * since a Set drops duplicates.
 */
import { expect, test } from 'vitest'
import { identityCardOf } from './identity-cards'
import { register } from './people'
import { seedPeople } from './seed'

test('everybody has an identity card of their own', () => {
  const people = seedPeople()
  for (let index = 0; index < 50; index++) register(people, `139000000${index}`)
  const numbers = people.persons.map(person => identityCardOf(person).number)
  expect(new Set(numbers).size).toBe(numbers.length)
})
