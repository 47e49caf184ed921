import { getCompanyZeroRoundingMethodAPI } from '@/api/account/company-settings'
import type { DictItem } from '@/api/platform/dictionaries'
import { loadDictionary } from '@/features/platform/dictionaries'
import { asText } from '@/utils/text'

export const DEFAULT_FREIGHT_ROUNDING_OPTIONS = [
  { label: '不抹零', value: '0' },
  { label: '小数抹零', value: '1' },
  { label: '十位抹零', value: '2' },
]

/** From the company's setting, such as "1, 2". */
export const parseZeroRoundingCodes = (text: string | undefined) =>
  asText(text).split(',').map(asText).filter(Boolean)

/** The ways of rounding that the company allows; the usual ones when it names none that the dictionary knows. */
export function buildFreightRoundingOptions(items: DictItem[], allowed: string[]) {
  const options = [...items]
    .sort((one, other) => (one.sortNum ?? 0) - (other.sortNum ?? 0))
    .map(item => ({ label: asText(item.valueName), value: asText(item.dictValue) }))
    .filter(({ label, value }) => label && allowed.includes(value))
  return options.length ? options : DEFAULT_FREIGHT_ROUNDING_OPTIONS
}

export async function loadFreightRoundingOptions() {
  const [{ model }, items] = await Promise.all([
    getCompanyZeroRoundingMethodAPI(),
    loadDictionary('pvx_auto_round_type'),
  ])
  return buildFreightRoundingOptions(items, parseZeroRoundingCodes(model?.value))
}
