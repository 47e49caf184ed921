import { queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import { useGlobalMessageStore } from '@/store/global-message'
import { fetchEntrustFeeConfig } from './entrust-fee'
import { entrustPaymentPage } from './pages'

/** Tells the payment where to go on afterwards. */
const PATH_TYPES = { home: 20, shipment: 50 }

let isChecking = false

async function owesNothing(pathType: number) {
  const config = await fetchEntrustFeeConfig()
  if (config && !Number(config.unitPrice)) return true

  const { goodsId = '', entrustFee = 0 } = (await queryNeedPayEntrustFeeAPI({ goodsId: '' })).model ?? {}
  if (!(entrustFee > 0)) return true

  const wantsToPay = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: `您的货源${goodsId}，委托费${entrustFee}元，未支付，请您先支付委托费`,
    confirmButtonText: '去支付',
    cancelButtonText: '暂不支付',
  })
  if (wantsToPay && goodsId) await entrustPaymentPage.open({ goodsId, pathType })
  return false
}

/** Whether more goods may be entrusted: an earlier fee must be paid first. Who is refused has been told why. */
export async function checkEntrustFeeBeforePublish(scene: keyof typeof PATH_TYPES = 'home') {
  if (isChecking) return false
  isChecking = true
  try {
    return await owesNothing(PATH_TYPES[scene])
  } catch (error) {
    console.error('查询待支付委托费失败:', error)
    return false
  } finally {
    isChecking = false
  }
}
