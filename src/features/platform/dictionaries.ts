import { shallowRef } from 'vue'
import { queryValidDictValueList, type DictItem } from '@/api/platform/dictionaries'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { isSameCode } from '@/utils/text'

const FRESH_FOR = 10 * 60_000

/** What is asked for in one go travels in one request. */
let batch: { codes: string[]; answer: Promise<Record<string, DictItem[]> | undefined> } | undefined

async function send(codes: string[]) {
  await Promise.resolve()
  batch = undefined
  return (await queryValidDictValueList({ dictCodeList: codes })).model
}

async function ask(code: string) {
  const codes = batch?.codes ?? []
  codes.push(code)
  batch ??= { codes, answer: send(codes) }
  return (await batch.answer)?.[code] ?? []
}

/** Rejects when it can't be had; the next call then asks again. */
export const loadDictionary = (code: string) =>
  sharedLoad(`dictionary ${code}`, () => ask(code), { owner: accountKey, freshFor: FRESH_FOR })()

/** For naming codes on a screen: empty until the dictionary is there, and when it doesn't come. */
export function useDictionary(code: string) {
  const items = shallowRef<DictItem[]>([])
  loadDictionary(code).then(
    loaded => (items.value = loaded),
    (error: unknown) => console.error('[dictionary]', error),
  )
  return items
}

/** A dictionary's word for a code; '' for one that it doesn't know. */
export const labelOf = (items: readonly DictItem[] | undefined, code: unknown) =>
  items?.find(item => isSameCode(item.dictValue, code))?.valueName ?? ''
