// The two ways in which a shipper pays their driver themselves.
import { checkDriverRelationStatus, pushDriverOpenWallet, queryPayChannel } from '@/api/payments/payments'
import {
  batchSaveAttachments,
  PAYMENT_VOUCHER_ATTACHMENT_TYPE,
  WAYBILL_ATTACHMENT_BIZ_TYPE,
} from '@/api/pictures/attachments'
import { payWaybillFreight } from '@/api/waybills/waybill-operations'
import { getWaybillSummary } from '@/api/waybills/waybills'
import type { CodeOf } from '@/configs/codes'
import { guardCertification } from '@/features/account/guards'
import { openCashier } from '@/features/h5/cashier'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { stopWith } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText, isSameCode } from '@/utils/text'
import { globalTracker } from '@/utils/track/tracker'
import { PaymentMethod } from '../model/codes'
import { driverOf, LOADING, type WaybillStep } from '../step'

export type Method = CodeOf<typeof PaymentMethod>
export const methodName = (method: Method) => `${PaymentMethod.wordOf(method)}支付`

export type Voucher = ImageUploadItem

/**
 * A complaint stops only `payOffline`. `payOnline` carries it along unread, in case the user ends
 * up paying offline.
 */
export interface PaymentChoice {
  method: Method
  vouchers: Voucher[]
  /** Why the vouchers aren't all there. */
  voucherComplaint?: string
}

/**
 * Any other channel is taken for the platform's wallet, both in `payOnline` and in the question of
 * `offerOtherWays`.
 */
const ALIPAY_CHANNEL = 'ALIPAY'
const PAYEE_ACCOUNT_NOT_OPENED = 'NOT_OPENED'
const WALLET_OPENED = 51
const ASKED_DRIVER = '您已发起线下支付确认，待司机确认后支付成功'

/** Within `send`. */
async function requestPayment({ waybill, masked }: WaybillStep, method: Method, channel: string) {
  const { waybillId, freightAmount } = waybill
  const payment = { waybillId, freightPaymentMethod: method, uCode: 100, channel } as const
  // No coupon is taken off, so both figures are the whole freight: 500 goes out as 500 before and
  // 500 after.
  const amounts = { couponBeforeAmount: freightAmount, couponAfterAmount: freightAmount }
  const paying = payWaybillFreight({ ...payment, ...amounts }, { refusalText: '支付失败' })
  const { model } = await masked(LOADING.busy, paying)
  // Comes after the `await`, so a payment that fails isn't tracked.
  globalTracker.track('cg_paypage', { waybill_id: waybillId, pay_amount: freightAmount })
  return model
}

/**
 * The number in a made-up name is the photo's place in the whole list: if only the second of two
 * has no name, it becomes 支付凭证_2.jpg.
 */
const saveVouchers = (waybillId: string, vouchers: Voucher[]) =>
  batchSaveAttachments({
    bizId: waybillId,
    bizType: WAYBILL_ATTACHMENT_BIZ_TYPE,
    attachmentType: PAYMENT_VOUCHER_ATTACHMENT_TYPE,
    attachments: vouchers.map(({ attachmentOssKey, attachmentName }, index) => ({
      url: asText(attachmentOssKey),
      name: asText(attachmentName) || `支付凭证_${index + 1}.jpg`,
    })),
  })

/** The money has gone another way; the driver has to confirm it. */
export async function payOffline(
  step: WaybillStep,
  { vouchers, voucherComplaint }: PaymentChoice,
  channel = '',
) {
  // Checked before anything is sent. Someone who comes here from `offerOtherWays` still has the
  // choice made in the sheet, so a complaint from then stops them now.
  if (voucherComplaint) return toast.show(voucherComplaint)
  await step.send(async () => {
    if (vouchers.length) {
      // The `catch` turns a failed save into undefined, so a failure and an empty answer both end
      // in `stopWith`. Vouchers go before the payment: the other way round, a failed save would
      // leave a payment requested without its proof.
      const saving = saveVouchers(step.waybill.waybillId, vouchers).catch(() => undefined)
      if (!(await step.wait(saving, { busy: '保存凭证中...' }))) stopWith('支付凭证保存失败，请稍后重试')
    }
    await requestPayment(step, PaymentMethod.OFFLINE, channel)
  })
  // Away from the page the text is handed to `done`. On the page a dialog shows it, and `done`
  // gets no text, so it isn't told twice.
  if (!step.isOnPage()) return step.done(ASKED_DRIVER)
  useGlobalMessageStore().notify({ title: '提醒', msg: ASKED_DRIVER, confirmButtonText: '我知道了' })
  await step.done()
}

/** Where the driver takes money. */
async function findPayChannel({ waybill, wait }: WaybillStep) {
  // Asked for the sake of `driverUserId`, the payee's id; the payee's name comes from the waybill
  // at hand.
  const summary = await wait(
    getWaybillSummary({ waybillId: waybill.waybillId }, { refusalText: '获取运单信息失败' }),
    LOADING,
  )
  const asking = queryPayChannel({
    bizType: '40',
    payeeId: asText(summary.model?.driverUserId),
    payeeName: asText(driverOf(waybill).driverName),
    payeeType: 1,
  })
  const { model } = await wait(asking, LOADING)
  // Only an explicit NOT_OPENED counts as not opened. A missing status passes as opened.
  return { channel: model?.payChannel, isOpened: model?.accountStatus !== PAYEE_ACCOUNT_NOT_OPENED }
}

/** Through the cashier. The vouchers count only if the user turns to paying offline on the way. */
export async function payOnline(step: WaybillStep, choice: PaymentChoice) {
  const { channel, isOpened } = await findPayChannel(step)
  if (!channel) return toast.show('未获取到支付渠道')
  const byWallet = channel !== ALIPAY_CHANNEL
  // For Alipay the answer about the channel already settles whether the driver can be paid. For
  // the wallet `isOpened` isn't looked at; the driver's relation is asked further down, after the
  // user's own certification.
  if (!byWallet && !isOpened) return offerOtherWays(step, choice, channel)
  await step.ask(
    guardCertification(undefined, {
      needCompanyAuth: byWallet,
      needRealName: byWallet,
      needRoadPermit: false,
    }),
  )

  if (byWallet) {
    const driverId = asText(driverOf(step.waybill).driverId)
    const { model } = await step.wait(checkDriverRelationStatus({ statusTag: 10, driverId }), LOADING)
    // A missing tag counts as not opened too: only 51 leads on to the payment.
    if (!isSameCode(model?.accountAuthTag, WALLET_OPENED)) return offerOtherWays(step, choice, channel)
  }
  const cashier = await step.send(() => requestPayment(step, PaymentMethod.ONLINE, channel))
  // The payment has been requested by now. If the user has left the page, just the cashier stays
  // closed.
  if (step.isOnPage()) await openCashier(cashier, { webView: '/subs/waybill/web-view/index' })
}

/** The driver can't take money online. Closing this question pays nothing. */
async function offerOtherWays(step: WaybillStep, choice: PaymentChoice, channel: string) {
  const account = channel === ALIPAY_CHANNEL ? '支付宝账户' : '平台钱包'
  const action = await step.wait(
    useGlobalMessageStore().choose({
      title: '提醒',
      msg: `司机未开通${account}，您暂时不能线上支付运费；提醒司机开通后，可再次发起线上支付`,
      confirmButtonText: '提醒司机',
      cancelButtonText: '线下支付',
      showCloseButton: true,
    }),
  )
  // 'cancel' is the button for paying offline, not a dismissal. The channel found for the online
  // payment goes along, in place of the default ''.
  if (action === 'cancel') return payOffline(step, choice, channel)
  // Whatever isn't one of the two buttons, such as closing the dialog, ends here before the driver
  // is notified.
  if (action !== 'confirm') return
  await step.send(() => pushDriverOpenWallet({ driverId: asText(driverOf(step.waybill).driverId), channel }))
  toast.success('已通知司机开启钱包')
}
