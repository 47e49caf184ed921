import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import { navigateAfterCarrierOrderWithTmplCheck } from '@/features/shipment/carrier-order/open-form'
import { resolveTmplType } from '@/features/shipment/navigation/open-again'
import type { OrderStep } from './step'

/** Opens the publish form, to find a driver or a carrier for what remains of the order. */
export async function passOn(scene: 'findCarrier' | 'findDriver', step: OrderStep) {
  const { order } = step
  await step.ask(step.wait(ensureBusinessLicenseApproved()))
  const { goodsSource, goodsInfo } = order.parentGoods ?? {}
  await navigateAfterCarrierOrderWithTmplCheck(step, resolveTmplType(goodsSource, order), scene, {
    ...order,
    packType: order.packType || goodsInfo?.packType,
    goodsCatelogCode: goodsInfo?.goodsType || order.goodsCatelogCode,
  })
}
