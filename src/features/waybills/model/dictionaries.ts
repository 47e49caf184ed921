// The platform's names for a waybill's codes. What shows one is drawn anew when they arrive.
import { shallowRef } from 'vue'
import type { DictItem } from '@/api/platform/dictionaries'
import { WaybillStatus } from '@/configs/trade-codes'
import { labelOf, loadDictionary } from '@/features/platform/dictionaries'
import { asText } from '@/utils/text'

const WAYBILL_DICT_CODES = [
  'mt_waybill_status',
  'preview_status_enum',
  'invoice_status_enum',
  'freight_payment_status',
  'car_type',
  'pvx_pack_type',
  'pvx_auto_round_type',
  'settlement_weight',
  'temp_ctrl_range',
  'oprt_act',
  'recv_status',
] as const
export type WaybillDictCode = (typeof WAYBILL_DICT_CODES)[number]

const waybillDictCache = shallowRef<Partial<Record<WaybillDictCode, DictItem[]>>>({})

/** Never rejects: without the dictionaries most codes show as they are. */
export async function loadWaybillDicts() {
  try {
    const entries = WAYBILL_DICT_CODES.map(async code => [code, await loadDictionary(code)])
    waybillDictCache.value = Object.fromEntries(await Promise.all(entries))
  } catch (error) {
    console.error('获取字典数据失败:', error)
  }
}

export const getWaybillDictItems = (code: WaybillDictCode) => waybillDictCache.value[code] ?? []

/** Where the dictionary is missing, what the app itself knows the code as. */
export const getWaybillDictLabel = (
  code: WaybillDictCode,
  value: unknown,
  known?: { wordOf: (code: unknown) => string },
) => labelOf(getWaybillDictItems(code), value) || known?.wordOf(value) || asText(value)

const labelIn = (code: WaybillDictCode) => (value: unknown) => getWaybillDictLabel(code, value)

export const getWaybillStatusLabel = (status: unknown) =>
  getWaybillDictLabel('mt_waybill_status', status, WaybillStatus)
export const getCarTypeLabel = labelIn('car_type')
export const getPackTypeLabel = labelIn('pvx_pack_type')
export const getAutoRoundTypeLabel = labelIn('pvx_auto_round_type')
export const getSettlementWeightLabel = labelIn('settlement_weight')
export const getTempCtrlRangeLabel = labelIn('temp_ctrl_range')
