import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import type { Rule } from '@/utils/rules'

/** Tonnes, as typed. */
export interface Weights {
  net: string
  gross: string
  tare?: string
}

export const WEIGHT_NAMES = { net: '净重', gross: '毛重', tare: '皮重' }

/** For a confirmation, where the platform says how far a weight may be corrected. */
export const weightRules = (side: Side, lower?: number, upper?: number): Rule<Weights>[] => [
  [({ net }) => !Number(net), '请输入净重'],
  [
    ({ net }) => Number(net) < (lower ?? 0) || Number(net) > (upper || Infinity),
    `${SIDE_WORDS[side]}净重不在平台要求的合理范围内`,
  ],
  [({ net, gross }) => Number(gross) && Number(net) > Number(gross), '净重不能大于毛重'],
]

/** For the correction of a waybill, which knows no such limits. */
export const netWeightRules = (side: Side): Rule<Pick<Weights, 'net'>>[] => [
  [({ net }) => !net, `请填写${SIDE_WORDS[side]}净重`],
  [({ net }) => !Number(net), `${SIDE_WORDS[side]}净重不能为0`],
]
