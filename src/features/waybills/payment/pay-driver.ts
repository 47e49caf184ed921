// The two ways in which a shipper pays his driver himself.
import { checkDriverRelationStatus, pushDriverOpenWallet, queryPayChannel } from '@/api/payments/payments'
import {
  batchSaveAttachments,
  PAYMENT_VOUCHER_ATTACHMENT_TYPE,
  WAYBILL_ATTACHMENT_BIZ_TYPE,
} from '@/api/pictures/attachments'
import { payWaybillFreight } from '@/api/waybills/waybill-operations'
import { getWaybillSummary } from '@/api/waybills/waybills'
import { whileLoading } from '@/async/while-loading'
import { interceptAll } from '@/features/account/guards'
import { openCashier } from '@/features/h5/cashier'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText, isSameCode } from '@/utils/text'
import { globalTracker } from '@/utils/track/tracker'
import { driverOf, type ActedWaybill, type Step } from '../step'

export const PaymentMethod = { ONLINE: 10, OFFLINE: 20 } as const
export type PaymentMethod = (typeof PaymentMethod)[keyof typeof PaymentMethod]
export const METHOD_NAMES = { [PaymentMethod.ONLINE]: '线上支付', [PaymentMethod.OFFLINE]: '线下支付' }

export type Voucher = ImageUploadItem

const ALIPAY_CHANNEL = 'ALIPAY'
const PAYEE_ACCOUNT_NOT_OPENED = 'NOT_OPENED'
const WALLET_OPENED = 51

/** Resolves with nothing when the platform declines. */
async function requestPayment(
  { waybillId, freightAmount }: ActedWaybill,
  method: PaymentMethod,
  channel: string,
) {
  const request = payWaybillFreight({
    waybillId,
    freightPaymentMethod: method,
    uCode: 100,
    channel,
    couponBeforeAmount: freightAmount,
    couponAfterAmount: freightAmount,
  })
  const answer = await whileLoading('加载中...', request)
  if (!answer.succeed) return void toast.show('支付失败')
  globalTracker.track('cg_paypage', { waybill_id: waybillId, pay_amount: freightAmount })
  return answer
}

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
export async function payOffline({ waybill, changed }: Step, vouchers: Voucher[], channel = '') {
  if (vouchers.length) {
    const account = accountKey()
    const saved = await whileLoading('保存凭证中...', saveVouchers(waybill.waybillId, vouchers)).catch(
      () => undefined,
    )
    // Another tab may have changed the company meanwhile: nothing is paid in the name of that one.
    if (account !== accountKey()) return
    if (!saved?.succeed) return toast.show('支付凭证保存失败，请稍后重试')
  }
  if (!(await requestPayment(waybill, PaymentMethod.OFFLINE, channel))) return
  useGlobalMessageStore().notify({
    title: '提醒',
    msg: '您已发起线下支付确认，待司机确认后支付成功',
    confirmButtonText: '我知道了',
  })
  await changed()
}

/** Where the driver takes money. Resolves with nothing, and tells why, when that can't be learnt. */
async function findPayChannel({ waybill, isOnPage }: Step) {
  try {
    const summary = await getWaybillSummary({ waybillId: waybill.waybillId })
    if (!isOnPage()) return undefined
    if (!summary.succeed) return void toast.show(summary.message || '获取运单信息失败')
    const { model } = await queryPayChannel({
      bizType: '40',
      payeeId: asText(summary.model?.driverUserId),
      payeeName: asText(driverOf(waybill).driverName),
      payeeType: 1,
    })
    if (!model?.payChannel) return void toast.show('未获取到支付渠道')
    return { channel: model.payChannel, isOpened: model.accountStatus !== PAYEE_ACCOUNT_NOT_OPENED }
  } catch {
    return void toast.show('操作失败，请重试')
  }
}

/** Through the cashier. The vouchers count only if the user turns to paying offline on the way. */
export async function payOnline(step: Step, vouchers: Voucher[]) {
  const { waybill, isOnPage } = step
  const payee = await whileLoading('加载中...', findPayChannel(step))
  if (!payee || !isOnPage()) return
  const { channel } = payee
  const byWallet = channel !== ALIPAY_CHANNEL
  if (!byWallet && !payee.isOpened) return offerOtherWays(step, vouchers, channel)
  if (
    !(await interceptAll(undefined, {
      needCompanyAuth: byWallet,
      needRealName: byWallet,
      needRoadPermit: false,
    })) ||
    !isOnPage()
  )
    return

  if (byWallet) {
    const check = checkDriverRelationStatus({ statusTag: 10, driverId: asText(driverOf(waybill).driverId) })
    const { succeed, message, model } = await whileLoading('加载中...', check)
    if (!isOnPage()) return
    if (!succeed) return toast.error(message || '操作失败，请重试')
    if (!isSameCode(model?.accountAuthTag, WALLET_OPENED)) return offerOtherWays(step, vouchers, channel)
  }
  const answer = await requestPayment(waybill, PaymentMethod.ONLINE, channel)
  if (answer && isOnPage()) await openCashier(answer.model, { webView: '/subs/waybill/web-view/index' })
}

/** The driver can't take money online. Closing this question pays nothing. */
async function offerOtherWays(step: Step, vouchers: Voucher[], channel: string) {
  const account = channel === ALIPAY_CHANNEL ? '支付宝账户' : '平台钱包'
  const action = await useGlobalMessageStore().choose({
    title: '提醒',
    msg: `司机未开通${account}，您暂时不能线上支付运费；提醒司机开通后，可再次发起线上支付`,
    confirmButtonText: '提醒司机',
    cancelButtonText: '线下支付',
    showCloseButton: true,
  })
  if (action === 'cancel') return payOffline(step, vouchers, channel)
  if (action !== 'confirm') return
  const { succeed, message } = await pushDriverOpenWallet({
    driverId: asText(driverOf(step.waybill).driverId),
    channel,
  })
  if (succeed) toast.success('已通知司机开启钱包')
  else toast.error(message || '操作失败，请重试')
}
