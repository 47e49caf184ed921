// The money side of goods that look for drivers.
import { shownRows } from '@/components/card/info'
import { Switch } from '@/configs/trade-codes'
import { isEntrusted, isInvoiced } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { deductionRows } from '@/features/pricing/terms/rows'
import { isSameCode } from '@/utils/text'
import { priceRow, priceRows, seesMargin, withFirstStrong, type Shown } from './shown'

type PaymentSheet = 'loss' | 'instalments' | 'entrustFlow'
type Open = (sheet: PaymentSheet) => unknown

/**
 * With these statuses the 委托金 row shows only for entrusted goods. A missing status is read as 0
 * and so belongs here.
 */
const NO_ENTRUST_PAYMENT = [0, 10]
const ENTRUST_PAID = 30

function freightRows(shown: Shown) {
  const { goods } = shown
  // The freight row carries the price with the margin, so it has to vanish together with the
  // inclusive rows. `shownRows` drops it before `withFirstStrong` runs; for an agent the strong
  // row is therefore 单价（不含差价）.
  const showsInclusive = seesMargin(shown)
  const freight = priceRow(isInvoiced(goods) ? '运费(含差价)' : '运费(不含差价)', goods.inctaxUnitPrice)
  return withFirstStrong(
    shownRows([showsInclusive && freight, ...priceRows(shown, '差价', { showsInclusive })]),
  )
}

function invoiceRows({ goods, detail, words }: Shown, open: Open) {
  // Missing settlement terms become an empty object, so the deduction rows are still built and can
  // say that nothing is deducted.
  const terms = detail.settlementInfo ?? {}
  return shownRows([
    ...deductionRows(terms.lossDeductible, terms, () => open('loss')),
    { label: '结算重量指定', value: labelOf(words.settlementWeights, goods.settWeightType) },
    { label: '自动抹零', value: labelOf(words.roundings, terms.zeroRoundingMethod) },
    isSameCode(goods.batchPaymentSwitch, Switch.ON) && {
      label: '分次支付',
      value: '查看详情',
      onOpen: () => open('instalments'),
    },
  ])
}

export function paymentRows(shown: Shown, open: Open) {
  const { goods, words } = shown
  // Made a number because `includes` and `===` below compare strictly: '30' as text would match
  // neither list nor constant. Entrusted goods with an amount of 50 read 支付50元 at any status;
  // goods that aren't entrusted but have status 30 read 支付0元.
  const entrustPayment = Number(goods.entrustPaymentStatus ?? 0)
  return shownRows([
    ...freightRows(shown),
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
        value: labelOf(words.payChannels, goods.paymentMethod),
      },
  ])
}
