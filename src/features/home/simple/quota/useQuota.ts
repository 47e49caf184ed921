// A small shipper has some free publishes. After them each freezes a share of its freight in their deposit.
import { reactive } from 'vue'
import { calcFreezeAmount, getDepositOverview, queryRemainingPublishCount } from '@/api/payments/deposit'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { latest } from '@/async/latest'
import { question } from '@/components/floating/question'
import {
  balanceOf,
  calculateFreeze,
  depositCompany,
  noFigure,
  type Freeze,
} from '@/features/payments/deposit-freeze'
import type { Step } from '@/hooks/command/step'
import { onLateChange } from '@/hooks/late-change'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { numberOf } from '@/utils/figures'
import { shipperKind } from '../shipper'

const NO_COUNT = '获取剩余发货次数失败'
const WORDS = {
  amount: { refused: '计算冻结保证金失败', malformed: '冻结保证金数据异常' },
  balance: { refused: '获取保证金余额失败', malformed: '保证金余额数据异常' },
}

async function loadAllowance() {
  const { model, message } = await queryRemainingPublishCount(depositCompany(), { refusalText: NO_COUNT })
  if (!model) throw noFigure(message || NO_COUNT)
  const count = numberOf(model.remainPublishCount)
  return {
    depositSwitch: numberOf(model.depositSwitch) ?? 0,
    remaining: count === undefined ? count : Math.max(Math.floor(count), 0),
  }
}

async function loadBalance() {
  const balance = balanceOf((await getDepositOverview()).model)
  return balance === undefined ? balance : Math.max(balance, 0)
}

const loadRatio = () => calcFreezeAmount({ ...depositCompany(), pricingTotalQuantity: '0', unitPrice: '0' })

const log = (error: unknown) => console.error('[quota]', error)

export function useQuota() {
  /** Each is missing while it isn't known. `depositSwitch` 1: the company is held to its deposit. */
  const figures = reactive<{ depositSwitch?: number; remaining?: number; balance?: number; ratio?: number }>(
    {},
  )
  /** A publish that waits for the user's word. It goes on waiting while they are at the cashier. */
  const freezing = question<Freeze, true>()

  const allowance = latest(loadAllowance, known => Object.assign(figures, known))
  const balance = latest(loadBalance, known => (figures.balance = known))
  const ratio = latest(loadRatio, ({ model }) => (figures.ratio = numberOf(model?.freezeRatio)))

  function refresh() {
    if (shipperKind() === 'unknown') return
    allowance.run().catch(log)
    balance
      .run()
      .catch((error: unknown) =>
        freezing.isOpen ? toast.show('刷新保证金余额失败，请稍后重试') : log(error),
      )
  }
  onShow(refresh)
  onLateChange(refresh)

  /** The last check: a free publish passes, any other when the user agrees to what it freezes. */
  async function beforeOfficialPublish(step: Step, form: PublishFormData) {
    if (shipperKind() === 'unknown') return true
    const { goodsId, settlementInfo, goodsItemInfo } = form
    const freight = {
      goodsId,
      price: settlementInfo.unitPrice,
      quantity: String(goodsItemInfo.pricingTotalQuantity),
    }
    const { depositSwitch, remaining } = await step.wait(loadAllowance())
    Object.assign(figures, { depositSwitch, remaining })
    if (depositSwitch !== 1) return true
    if (remaining === undefined) throw noFigure('剩余发货次数数据异常')
    if (remaining > 0) return true

    const freeze = await step.wait(calculateFreeze(freight, WORDS))
    if (!freeze) return true
    Object.assign(figures, { balance: freeze.balance, ratio: freeze.ratio })
    step.demandUser()
    await step.ask(freezing.ask(freeze))
    return true
  }

  return {
    figures,
    freezing,
    refresh,
    beforeOfficialPublish,
    /** For the guide, which names the ratio and the balance. */
    refreshTerms: () => Promise.all([ratio.run(), balance.run()]).catch(log),
  }
}

export type Quota = ReturnType<typeof useQuota>
