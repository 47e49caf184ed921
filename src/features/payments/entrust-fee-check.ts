import { queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import type { Step } from '@/hooks/command/step'
import { fetchEntrustFeeConfig } from './entrust-fee'
import { entrustPaymentPage } from './pages'

/** Tells the payment where to go on afterwards. */
const PATH_TYPES = { home: 20, shipment: 50 }
/** Blocks the page: the old choice still shows as chosen, so a tap to keep it would do nothing. */
const LOADING = { busy: '加载中...' }

/** Whether more goods may be entrusted: an earlier fee must be paid first. Whoever is refused has been told why. */
export async function checkEntrustFeeBeforePublish(step: Step, scene: keyof typeof PATH_TYPES) {
  const config = await step.wait(fetchEntrustFeeConfig(), LOADING)
  if (config && !Number(config.unitPrice)) return true

  const { model: due } = await step.wait(queryNeedPayEntrustFeeAPI({ goodsId: '' }), LOADING)
  const { goodsId = '', entrustFee = 0 } = due ?? {}
  if (!(entrustFee > 0)) return true

  await step.confirm({
    title: '提醒',
    msg: `您的货源${goodsId}，委托费${entrustFee}元，未支付，请您先支付委托费`,
    confirmButtonText: '去支付',
    cancelButtonText: '暂不支付',
  })
  if (goodsId) await entrustPaymentPage.open({ goodsId, pathType: PATH_TYPES[scene] })
  return false
}
