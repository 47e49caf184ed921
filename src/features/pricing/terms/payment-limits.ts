// What is paid after loading, and what is held back for the receipt, may each be only a share of a vehicle's freight.
import { prepayCheckAPI, receiptPayCheckAPI } from '@/api/payments/payments'
import { isRefusal } from '@/service'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'

export const MAX_PAYMENT = 9_999_999_999
export const NEEDS_PRICE = '请先填写运费单价'

export interface Freight {
  pricingUnit: string
  unitPrice: string
  enquiryType: string
}

const PAYMENTS = {
  advance: {
    label: '预付金额',
    limitedAs: '装车后付款',
    failure: '预付金额校验失败',
    ask: (prePayMoney: string, { pricingUnit, unitPrice, enquiryType }: Freight) =>
      prepayCheckAPI({ chargeType: pricingUnit, enquiryTypeBasePrice: unitPrice, prePayMoney, enquiryType }),
  },
  deposit: {
    label: '回单金额',
    limitedAs: '回单金额',
    failure: '回单付金额校验失败，请稍后重试',
    ask: (receiptAmount: string, { pricingUnit, unitPrice, enquiryType }: Freight) =>
      receiptPayCheckAPI({
        quantityUnits: pricingUnit,
        enquiryTypeBasePrice: unitPrice,
        receiptAmount,
        enquiryType,
      }),
  },
}

const amountRules = (label: string): Rule<string>[] => [
  [text => !text, `请输入${label}`],
  [text => !Number.isFinite(Number(text)), `${label}格式不正确`],
  [text => Number(text) > MAX_PAYMENT, `${label}不能超过${MAX_PAYMENT}`],
  [text => /\.\d{3}/.test(text), `${label}最多保留2位小数`],
]

/** What speaks against an amount before the platform is asked. */
export const malformedPayment = (typed: string, label: string) =>
  firstComplaint(amountRules(label), typed.trim())

/** What speaks against an amount, and the platform's limit where it names one. An amount that couldn't be checked doesn't pass. */
export async function checkPayment(
  kind: keyof typeof PAYMENTS,
  typed: string,
  freight: Freight,
  /** What a form that tells the limit alone calls the amount. */
  plainName?: string,
): Promise<{ complaint?: string; max?: number }> {
  const { label, limitedAs, failure, ask } = PAYMENTS[kind]
  const amount = typed.trim()
  const malformed = malformedPayment(amount, plainName ?? label)
  if (malformed) return { complaint: malformed }
  if (!(Number(freight.unitPrice) > 0)) return { complaint: NEEDS_PRICE }

  try {
    const { model } = await ask(amount, freight)
    const { overLimit, prepayMax, limitRate } = model ?? {}
    const told = Number.parseFloat(asText(prepayMax))
    const max = Number.isFinite(told) ? told : undefined
    if (!['1', 'true'].includes(asText(overLimit))) return { max }
    if (max === undefined) return { complaint: failure }
    if (Number(amount) <= max) return { max }
    if (plainName) return { complaint: `${plainName}不能超过${prepayMax}` }
    return { complaint: `${limitedAs}不可超过单车预计运费的${limitRate}%，当前最大值为${prepayMax}` }
  } catch (error) {
    console.error('[payment-limit]', error)
    return { complaint: (isRefusal(error) && error.message) || failure }
  }
}
