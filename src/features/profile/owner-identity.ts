// What kind of shipper a company says it is, and which goods it usually ships.
import {
  getCompanyCustomConfig,
  queryDictValueList,
  saveCompanyCustomConfig,
  type DescribedDictItem,
} from '@/api/profile/owner-identity'
import { sharedLoad } from '@/async/shared-load'
import { accountKey } from '@/store/account-key'
import { numberOf } from '@/utils/figures'
import { parseRecord } from '@/utils/json'
import { isSameCode } from '@/utils/text'

/**
 * The saved choice of one company, as it is loaded, edited and handed back to
 * saveOwnerIdentityProfile.
 */
export interface OwnerIdentityProfile {
  /** Missing until it has been saved. */
  id?: string
  identityCode: string
  goodsCodes: string[]
}

const type = 'business_identity'
const FRESH_FOR = 30 * 60_000

/**
 * An item without a usable number gets place 0, ahead of those with positive ones.
 */
const placeOf = ({ sortNum }: DescribedDictItem) => numberOf(sortNum) ?? 0

/**
 * An item without an enableFlag counts as enabled. The filter makes a new array, so sorting leaves
 * the caller's list as it was, and items with equal places keep their order.
 */
export const filterEnabledSorted = (items: DescribedDictItem[] = []) =>
  items
    .filter(({ enableFlag = 1 }) => isSameCode(enableFlag, 1))
    .sort((one, other) => placeOf(one) - placeOf(other))
    .map(({ dictValue, valueName, dictDesc = '' }) => ({
      code: dictValue,
      name: valueName,
      description: dictDesc,
    }))

const fetchOwnerIdentityDictionary = sharedLoad(
  'owner-identity-dictionary',
  async () => {
    const { model } = await queryDictValueList({ dictCodeList: ['company_identity', 'cargo_type'] })
    return {
      identityOptions: filterEnabledSorted(model?.company_identity),
      goodsOptions: filterEnabledSorted(model?.cargo_type),
    }
  },
  { owner: accountKey, freshFor: FRESH_FOR },
)

/**
 * Content that can't be parsed, or a field that isn't a string, gives an empty choice instead of
 * an error. For example, " A, ,B " is split into three, trimmed, and loses its blank middle: ['A',
 * 'B'].
 */
export function parseOwnerIdentityContent(content?: string) {
  const fields = parseRecord<Record<'company_identity' | 'cargo_type', unknown>>(content)
  const [identityCode, goods] = [fields?.company_identity, fields?.cargo_type].map(field =>
    typeof field === 'string' ? field : '',
  )
  return {
    identityCode,
    goodsCodes: goods
      .split(',')
      .map(code => code.trim())
      .filter(Boolean),
  }
}

/**
 * The id is kept beside the parsed content because saving has to send it back; it is undefined
 * when the answer has no model.
 */
async function fetchOwnerIdentityProfile(companyId: string): Promise<OwnerIdentityProfile> {
  const { model } = await getCompanyCustomConfig({ companyId, type })
  return { id: model?.id, ...parseOwnerIdentityContent(model?.content) }
}

/**
 * Both requests run at once, and if either fails the whole load fails. The options may come from
 * the shared load, while the profile is asked for anew each time.
 */
export async function loadOwnerIdentity(companyId: string) {
  const [options, profile] = await Promise.all([
    fetchOwnerIdentityDictionary(),
    fetchOwnerIdentityProfile(companyId),
  ])
  return { ...options, profile }
}

/**
 * The counterpart of parseOwnerIdentityContent: keys and comma must match there, and a code that
 * itself held a comma would come back as two.
 */
const contentOf = ({ identityCode, goodsCodes }: OwnerIdentityProfile) =>
  JSON.stringify({ company_identity: identityCode, cargo_type: goodsCodes.join(',') })

export const saveOwnerIdentityProfile = (companyId: string, profile: OwnerIdentityProfile) =>
  saveCompanyCustomConfig({ id: profile.id, companyId, type, content: contentOf(profile) })
