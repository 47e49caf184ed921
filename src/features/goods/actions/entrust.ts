import { Big } from 'big.js'
import { GoodsOptType } from '@/api/goods/goods-operations'
import type { GoodsSourceDetail } from '@/api/goods/goods-detail-types'
import { queryGoodsDetail } from '@/api/goods/goods-sources'
import { queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import { loadEntrustFeeConfig } from '@/features/payments/entrust-fee'
import { entrustPaymentPage } from '@/features/payments/pages'
import { toast } from '@/kit/toast'
import { numberOf } from '@/utils/figures'
import { goodsOf } from '../goods-in-detail'
import { isPublic, type Goods } from '../kinds'
import { fetchPriceLimitByDetail } from '../price/price-limit'
import { toPricedGoods } from './priced-goods'
import type { GoodsStep } from './step'

/** `pathType` tells the payment where to go on afterwards. Without an id it finds the unpaid fee itself. */
export const openEntrustPayment = (pathType: 10 | 30, goodsId?: string) =>
  entrustPaymentPage.open({ goodsId, pathType })

/** True while an earlier fee is unpaid. False if that can't be asked: the platform would refuse. */
async function owesFee({ isCard, wait, confirm }: GoodsStep) {
  const answer = await wait(
    queryNeedPayEntrustFeeAPI({ goodsId: '' }).catch((error: unknown) =>
      console.error('查询待支付委托费失败:', error),
    ),
  )
  const { goodsId, goodsSourceName, entrustFee = 0 } = answer?.model ?? {}
  if (!(entrustFee > 0)) return false

  const name = (isCard && goodsSourceName) || goodsId || ''
  await confirm({
    title: '提示',
    msg: `您的货源${name}，委托费${entrustFee}，未支付，请您先支付委托费`,
    confirmButtonText: '去支付',
    cancelButtonText: '暂不支付',
  })
  await openEntrustPayment(10)
  return true
}

/** Asks for a price where the goods have none: the platform's dispatchers need one to offer. */
async function missingPrices({ isCard, wait, askPrice }: GoodsStep, goods: Goods, detail: GoodsSourceDetail) {
  if (Number(goods.inctaxUnitPrice)) return {}
  const limit = await wait(fetchPriceLimitByDetail(detail))
  const change = await askPrice({ ...toPricedGoods(goods), limit })
  return {
    inctaxUnitPrice: change.modifyInctaxPrice,
    ...(isCard && { exctaxUnitPrice: change.modifyExctaxPrice }),
  }
}

/** Hands the search for vehicles to the platform, for a fee on what is left of the goods. */
export async function entrust(step: GoodsStep) {
  const { goodsId } = step.goods
  step.track('cargo_btn_goods_transfer')
  // Others may have set a price or raised the quantity since the goods source was listed.
  const [config, { model: detail }] = await step.wait(
    Promise.all([loadEntrustFeeConfig(), queryGoodsDetail({ goodsId })]),
  )
  if (!config) return toast.error('获取委托金配置失败，请稍后重试')
  const goods = goodsOf(goodsId, detail)

  const entrustUnitPrice = numberOf(config.unitPrice) ?? 0
  const entrustQuantity = numberOf(goods.remainQuantity)
  if (entrustQuantity === undefined) throw new Error('The goods source came without its rest')
  if (entrustUnitPrice && (await owesFee(step))) return
  if (!isPublic(goods))
    await step.confirm({
      title: '提醒',
      msg: '转委托后，司机可见范围由指定司机变为公开可见',
      cancelButtonText: '再想想',
    })
  const prices = await missingPrices(step, goods, detail)

  const entrustAmount = Big(entrustUnitPrice).times(entrustQuantity).toNumber()
  const delegationCommand = { entrustUnitPrice, entrustQuantity, entrustAmount, ...prices }
  await step.operate({ optType: GoodsOptType.ENTRUST, delegationCommand }, '委托平台调度找车成功')
}
