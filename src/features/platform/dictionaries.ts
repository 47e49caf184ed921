import { DictCode, queryValidDictValueList, type DictItem } from '@/api/platform/dictionaries'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'

const FRESH_FOR = 10 * 60_000

/** Dictionaries by their codes; one that the platform lacks is missing. Rejects when they can't be had. */
export function fetchDictMap(
  codes: readonly string[] = [DictCode.PVX_PACK_TYPE],
): Promise<Partial<Record<string, DictItem[]>>> {
  const dictCodeList = [...codes]
  const load = async () => (await queryValidDictValueList({ dictCodeList })).model ?? {}
  return sharedLoad(`dictionaries/${dictCodeList}`, load, { owner: accountKey, freshFor: FRESH_FOR })()
}
