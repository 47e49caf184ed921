import { computed, ref, shallowRef } from 'vue'
import { optGoodsSource } from '@/api/goods/goods-operations'
import { calculateModifyFreeze } from '@/features/goods/modify/deposit-freeze'
import { loadModifiableGoods, type ModifiableGoods } from '@/features/goods/modify/modifiable'
import {
  asksForVehicles,
  figuresComplaint,
  isCarriedOut,
  MODIFICATION_PARTS,
  timesOrDeductionComplaint,
  toOperation,
  unmodified,
  type Modification,
} from '@/features/goods/modify/modification'
import { priceComplaint, readFigures } from '@/features/goods/price/freight-change'
import { SharedRights } from '@/features/goods/rights'
import type { Freeze } from '@/features/payments/deposit-freeze'
import { useDepositCashier } from '@/features/payments/useDepositCashier'
import { sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { trackModification } from './tracking'

/** Check, ask about the deposit, send, leave. The change can't be edited while it is busy or asks. */
export function useModifySubmit(change: Modification, goods: ModifiableGoods) {
  const leave = useLeave()
  const openCashier = useDepositCashier('获取保证金缴纳页面失败')
  const shared = sharedForm(change, () => MODIFICATION_PARTS)
  /** What the user is asked to have frozen. */
  const freeze = shallowRef<Freeze>()
  const busyText = ref('')
  let isPayingIn = false

  async function passesChecks(step: Step) {
    const msg = figuresComplaint(change, goods)
    if (msg) return void useGlobalMessageStore().notify({ title: '提醒', msg, confirmButtonText: '我知道了' })
    // The complaint already shows below the price.
    if (priceComplaint(change, goods)) return
    if (asksForVehicles(change, goods) && !change.vehicles.vehicleTypeLength.trim())
      return void toast.error('全平台找车请选择车型车长')
    const complaint = await step.wait(timesOrDeductionComplaint(change, goods))
    if (complaint) toast.show(complaint)
    return !complaint
  }

  const findChange = async () => isCarriedOut(change, goods, await loadModifiableGoods(goods.goodsId))

  async function send(step: Step) {
    busyText.value = '提交中...'
    trackModification('cargo_btn_goods_edit_submit')
    shared.noteSent()
    const request = () => optGoodsSource(toOperation(change, goods), { refusalText: '操作失败' })
    const answer = await step.send(request, {
      isRepeatable: true,
      find: findChange,
    })
    freeze.value = undefined
    await leave((answer !== true && answer.message) || '修改成功')
  }

  async function submit(step: Step) {
    Object.assign(change, readFigures(change))
    busyText.value = '校验中...'
    // Price and quantity are always sent together, so what others have changed meanwhile is taken over first.
    await shared.takeNews(step, unmodified(await step.wait(loadModifiableGoods(goods.goodsId))))
    if (!(await passesChecks(step))) return
    if (goods.isSimple) freeze.value = await step.wait(calculateModifyFreeze(goods.goodsId, change))
    if (!freeze.value) await send(step)
  }

  const saving = useCommand({
    needs: SharedRights.modify,
    failureText: goods.isSimple ? '保证金校验失败，请稍后重试' : undefined,
    run: (step, task: typeof send) => task(step),
  })

  const refreshing = useCommand({
    failureText: '保证金信息刷新失败，请重新提交',
    async run(step) {
      freeze.value = undefined
      busyText.value = '刷新中...'
      freeze.value = await step.wait(calculateModifyFreeze(goods.goodsId, change))
      if (!freeze.value) toast.show('当前无需追加冻结保证金，请重新提交')
    },
  })

  onShow(() => {
    if (isPayingIn && freeze.value) void refreshing.run()
    isPayingIn = false
  })

  return {
    freeze,
    busyText,
    isBusy: computed(() => saving.isRunning.value || refreshing.isRunning.value),
    submit: () => saving.run(submit),
    confirmFreeze: () => saving.run(send),
    async payIn() {
      isPayingIn = true
      await openCashier('topUp').catch((error: unknown) =>
        console.error('[modify-goods] 保证金充值前置校验失败:', error),
      )
    },
  }
}
