/*
 * Takes an edited change of goods through the checks and a possible deposit question to sending,
 * then leaves the page. Submitting and confirming run through one command and both end in store
 * and finish. Between them stands freeze: submit sets it instead of sending when a deposit is due,
 * and the confirmation answers it. A second command works the freeze out again when the user comes
 * back from the cashier. Both commands share busyText, and the page counts as busy while either
 * runs.
 */
import { computed, ref, shallowRef } from 'vue'
import { optGoodsSource } from '@/api/goods/goods-operations'
import { calculateModifyFreeze } from '@/features/goods/modify/deposit-freeze'
import { loadModifiableGoods, type ModifiableGoods } from '@/features/goods/modify/modifiable'
import {
  asksForVehicles,
  figuresComplaint,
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
import { stopAtDialog, stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { Stopped } from '@/utils/stopped'
import { trackModification } from './tracking'

/** Check, ask about the deposit, send, leave. The change can't be edited while it is busy or asks. */
export function useModifySubmit(change: Modification, goods: ModifiableGoods) {
  const leave = useLeave()
  const openCashier = useDepositCashier('获取保证金缴纳页面失败')
  const takeNews = sharedForm(change, () => MODIFICATION_PARTS)
  /** What the user is asked to have frozen. */
  const freeze = shallowRef<Freeze>()
  const busyText = ref('')
  // Set just before the cashier opens and cleared at the next show, so that other returns to the
  // page don't recalculate the freeze.
  let isPayingIn = false

  async function check(step: Step) {
    const msg = figuresComplaint(change, goods)
    if (msg) stopAtDialog(msg)
    // The complaint already shows below the price.
    if (priceComplaint(change, goods)) throw new Stopped()
    if (asksForVehicles(change, goods) && !change.vehicles.vehicleTypeLength.trim())
      stopWith('全平台找车请选择车型车长')
    const complaint = await step.wait(timesOrDeductionComplaint(change, goods))
    if (complaint) stopWith(complaint)
  }

  function store() {
    busyText.value = '提交中...'
    trackModification('cargo_btn_goods_edit_submit')
    return optGoodsSource(toOperation(change, goods), { refusalText: '操作失败' })
  }

  async function finish({ message }: Awaited<ReturnType<typeof store>>) {
    freeze.value = undefined
    await leave(message || '修改成功')
  }

  async function submit(step: Step) {
    // What readFigures makes of the typed figures is written back first, since the checks, the
    // freeze and the sent operation all read them from the change.
    Object.assign(change, readFigures(change))
    busyText.value = '校验中...'
    const answer = await step.send(async () => {
      // Price and quantity are always sent together, so what others have changed meanwhile is taken over first.
      await takeNews(step, async () => unmodified(await loadModifiableGoods(goods.goodsId)))
      await check(step)
      // Only simple goods can owe a freeze; for others due is false and the change is sent at
      // once. When one is due the callback returns nothing, so answer stays undefined and finish
      // waits for the confirmation.
      const due = goods.isSimple && (await step.wait(calculateModifyFreeze(goods.goodsId, change)))
      if (!due) return store()
      step.demandUser()
      freeze.value = due
    })
    if (answer) await finish(answer)
  }

  const saving = useCommand({
    needs: SharedRights.modify,
    failureText: goods.isSimple ? '保证金校验失败，请稍后重试' : undefined,
    run: (step, task: typeof submit) => task(step),
  })

  const refreshing = useCommand({
    failureText: '保证金信息刷新失败，请重新提交',
    async run(step) {
      // Cleared before the wait, so a refresh that fails leaves no outdated freeze to confirm.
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
    // The checks aren't run again here: submit has passed them before it sets freeze.
    confirmFreeze: () => saving.run(async step => finish(await step.send(store))),
    async payIn() {
      isPayingIn = true
      await openCashier('topUp')
    },
  }
}
