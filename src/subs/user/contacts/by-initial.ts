/*
 * Turns phone contacts into groups of people by initial letter and narrows such groups to a search
 * text. Both functions drop the groups left without people, and the search returns new groups
 * without changing those it was given.
 */
import type { PhoneContact } from '@/kit/abilities/device'

export interface Person {
  name: string
  phone: string
}

export interface LetterGroup {
  letter: string
  people: Person[]
}

const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ#']

/** Everybody with their first number, under the first letter of their name as it is spoken. */
export async function groupByInitial(contacts: PhoneContact[]): Promise<LetterGroup[]> {
  if (!contacts.length) return []
  const { pinyin } = await import('pinyin-pro')
  // A Map keeps its insertion order, so the groups come out from A to Z with '#' last.
  const groups = new Map(LETTERS.map(letter => [letter, [] as Person[]]))

  for (const contact of contacts) {
    // A blank first number drops the contact, even if a second one follows.
    const phone = contact.phoneNumbers[0]?.replace(/\s/g, '')
    if (!phone) continue
    const name = contact.name.trim() || phone
    const initial = pinyin(name, { toneType: 'none', surname: 'head' }).charAt(0).toUpperCase()
    // An initial outside A to Z, such as the 9 of a nameless 95588, falls to '#', which LETTERS
    // puts in the map.
    const group = groups.get(initial) ?? groups.get('#')!
    group.push({ name, phone })
  }
  return [...groups].map(([letter, people]) => ({ letter, people })).filter(hasPeople)
}

export const searchGroups = (groups: LetterGroup[], text: string) =>
  groups
    .map(({ letter, people }) => ({
      letter,
      people: people.filter(({ name, phone }) => name.includes(text) || phone.includes(text)),
    }))
    .filter(hasPeople)

const hasPeople = ({ people }: LetterGroup) => people.length > 0
