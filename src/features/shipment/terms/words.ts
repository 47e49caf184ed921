// The rules of the terms are the same wherever they are checked; each place has its own words for them.
import {
  FIX_DEDUCT_AMOUNT_TOO_HIGH,
  FIX_DEDUCT_WORDS,
  fixDeductRatioTooHigh,
} from '@/features/pricing/fix-deduct'

/** A term's own sheet, the page of all four, or the form when it is sent. */
export type Place = 'sheet' | 'page' | 'form'

const form = {
  ...FIX_DEDUCT_WORDS,
  noLossWeight: '请输入亏吨免赔系数',
  badLossRatio: '亏吨免赔系数格式不正确,请输入小数点前2位、小数点后1位的数字',
  amountTooHigh: (_max: number) => FIX_DEDUCT_AMOUNT_TOO_HIGH,
  ratioTooHigh: (_threshold: number) => FIX_DEDUCT_AMOUNT_TOO_HIGH,
}

const sheet: typeof form = {
  ...form,
  noLossWeight: '请输入亏吨免赔重量',
  badLossRatio: '请输入小数点前2位、小数点后1位的数字',
  noAmount: '请输入固定扣款金额',
  badAmount: '金额需大于0且不超过99999.99',
  noRatio: '请输入固定扣款比例',
  badRatio: '比例需大于0且不超过100',
  noReason: '请选择固定扣款原因',
  noRemark: '请输入原因备注',
  ratioTooHigh: fixDeductRatioTooHigh,
}

const page: typeof form = {
  ...sheet,
  badLossRatio: '亏吨免赔系数格式不正确，请输入小数点前 2 位、小数点后 1 位的数字',
  badRatio: '固定扣款比例格式不正确，请输入 0-100 的数字，最多 2 位小数',
  amountTooHigh: max => `请输入>0的数字，上限${max.toFixed(2)}，最多2位小数`,
}

export const WORDS = { form, sheet, page }
