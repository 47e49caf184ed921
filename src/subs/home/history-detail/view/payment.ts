// The money side of goods that look for drivers.
import { shownRows } from '@/components/card/info'
import { isEntrusted, isInvoiced } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { acceptedLoss, formatFixDeductReason, formatFixDeductRule } from '@/features/pricing/terms/texts'
import { asText, isSameCode } from '@/utils/text'
import { priceRow, type Shown } from './shown'

export type PaymentSheet = 'loss' | 'instalments' | 'entrustFlow'
type Open = (sheet: PaymentSheet) => unknown

const NO_ENTRUST_PAYMENT = [0, 10]
const ENTRUST_PAID = 30

function priceRows({ goods }: Shown) {
  const seesMargin = !isSameCode(goods.agentAuth, 20)
  const [first, ...others] = shownRows([
    seesMargin && priceRow(isInvoiced(goods) ? '运费(含差价)' : '运费(不含差价)', goods.inctaxUnitPrice),
    seesMargin && priceRow('单价（含差价）', goods.inctaxUnitPrice),
    priceRow('单价（不含差价）', goods.exctaxUnitPrice),
    seesMargin && priceRow('预计运费（含差价）', goods.inctaxTotalPrice),
    priceRow('预计运费（不含差价）', goods.exctaxTotalPrice),
  ])
  return [{ ...first, isStrong: true }, ...others]
}

function invoiceRows({ goods, detail, words }: Shown, open: Open) {
  const terms = detail.settlementInfo ?? {}
  const loss = terms.lossDeductible ?? {}
  const deductsLoss = Number(loss.deductibleType) > 0 && asText(loss.deductibleValue) !== ''
  return shownRows([
    {
      label: '亏吨免赔系数',
      ...(deductsLoss ? { value: acceptedLoss(loss), onOpen: () => open('loss') } : { value: '不扣款' }),
    },
    { label: '固定扣款设置', value: formatFixDeductRule(terms) },
    Number(terms.fixDetType) > 0 && { label: '固定扣款原因', value: formatFixDeductReason(terms) },
    { label: '结算重量指定', value: labelOf(words.settlementWeights, goods.settWeightType) },
    { label: '自动抹零', value: labelOf(words.roundings, terms.zeroRoundingMethod) },
    isSameCode(goods.batchPaymentSwitch, 1) && {
      label: '分次支付',
      value: '查看详情',
      onOpen: () => open('instalments'),
    },
  ])
}

export function paymentRows(shown: Shown, open: Open) {
  const { goods, words } = shown
  const entrustPayment = Number(goods.entrustPaymentStatus ?? 0)
  return shownRows([
    ...priceRows(shown),
    ...(isInvoiced(goods) ? invoiceRows(shown, open) : []),
    goods.freightPaymentMethod && {
      label: '运费支付',
      value: labelOf(words.freightPayments, goods.freightPaymentMethod),
    },
    (isEntrusted(goods) || !NO_ENTRUST_PAYMENT.includes(entrustPayment)) && {
      label: '委托金',
      value: `支付${(isEntrusted(goods) && goods.entrustAmount) || 0}元`,
      onOpen: () => open('entrustFlow'),
    },
    entrustPayment === ENTRUST_PAID &&
      goods.paymentMethod && {
        label: '委托金支付方式',
        value: labelOf(words.payChannels, goods.paymentMethod) || '-',
      },
  ])
}
