/*
 * Checks the grouping of phone contacts by spoken initial, and the search in those groups, on one
 * small address book.
 */
import { expect, test } from 'vitest'
import { groupByInitial, searchGroups } from './by-initial'

const book = [
  { name: '张三', phoneNumbers: ['138 0013 8000', '13900139000'] },
  { name: '', phoneNumbers: ['95588'] },
  { name: ' 李四', phoneNumbers: ['13700137000'] },
  { name: '王五', phoneNumbers: [' ', '13600136000'] },
  { name: '曾六', phoneNumbers: ['13500135000'] },
  { name: 'lily', phoneNumbers: ['13400134000'] },
]

test('people stand under the letter that their surname is spoken with, the nameless last', async () => {
  const groups = await groupByInitial(book)
  expect(groups.map(({ letter, people }) => [letter, ...people.map(({ name }) => name)])).toEqual([
    ['L', '李四', 'lily'],
    ['Z', '张三', '曾六'],
    ['#', '95588'],
  ])
  // The match spans the space in '138 0013 8000', so it depends on the number being stored without
  // spaces. 王五 is in no group, as the first number is blank.
  expect(searchGroups(groups, '0138')).toEqual([
    { letter: 'Z', people: [{ name: '张三', phone: '13800138000' }] },
  ])
})
