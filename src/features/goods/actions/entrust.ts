import { Big } from 'big.js'
import { GoodsOptType } from '@/api/goods/goods-operations'
import { queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import { ENTRUST_PAYMENT_PAGE } from '@/configs/routes'
import { fetchEntrustFeeConfig } from '@/features/payments/entrust-fee'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isPublic } from '../kinds'
import { fetchPriceLimitByGoodsId } from '../price/price-limit'
import { toPricedGoods } from './priced-goods'
import type { Step } from './step'

/** `pathType` tells the payment where to go on afterwards. Without an id it finds the unpaid fee itself. */
export const openEntrustPayment = (pathType: 10 | 30, goodsId?: string) =>
  navigateTo(buildUrlWithQuery(ENTRUST_PAYMENT_PAGE, { goodsId, pathType }))

/** An earlier fee must be paid first. What can't be told here, the platform refuses. */
async function owesFee() {
  const answer = await queryNeedPayEntrustFeeAPI({ goodsId: '' }).catch((error: unknown) =>
    console.error('查询待支付委托费失败:', error),
  )
  const { goodsId = '', entrustFee = 0 } = answer?.model ?? {}
  if (!(entrustFee > 0)) return false

  const wantsToPay = await useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: `您的货源${goodsId}，委托费${entrustFee}，未支付，请您先支付委托费`,
    confirmButtonText: '去支付',
    cancelButtonText: '暂不支付',
  })
  if (wantsToPay) await openEntrustPayment(10)
  return true
}

const agreesToPublic = () =>
  useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: '转委托后，司机可见范围由指定司机变为公开可见',
    cancelButtonText: '再想想',
  })

/** The platform's dispatchers need a price to offer. Nothing when the user names none. */
async function missingPrices({ goods, askPrice }: Step) {
  if (Number(goods.inctaxUnitPrice)) return {}
  const change = await askPrice({
    ...toPricedGoods(goods),
    limit: await fetchPriceLimitByGoodsId(goods.goodsId),
  })
  return change && { inctaxUnitPrice: change.modifyInctaxPrice, exctaxUnitPrice: change.modifyExctaxPrice }
}

/** Hands the search for vehicles to the platform, for a fee on what is left of the goods. */
export async function entrust(step: Step) {
  const { goods, track, operate } = step
  track('cargo_btn_goods_transfer')
  const config = await fetchEntrustFeeConfig()
  if (!config) return toast.error('获取委托金配置失败，请稍后重试')

  const entrustUnitPrice = Number(config.unitPrice ?? 0)
  if (entrustUnitPrice && (await owesFee())) return
  if (!isPublic(goods) && !(await agreesToPublic())) return
  const prices = await missingPrices(step)
  if (!prices) return

  const entrustQuantity = Number(goods.remainQuantity ?? 0)
  const entrustAmount = Big(entrustUnitPrice).times(entrustQuantity).toNumber()
  const delegationCommand = { entrustUnitPrice, entrustQuantity, entrustAmount, ...prices }
  await operate({ optType: GoodsOptType.ENTRUST, delegationCommand }, '委托平台调度找车成功')
}
