import { ref, shallowRef } from 'vue'
import { optGoodsSource } from '@/api/goods/goods-operations'
import { once } from '@/async/once'
import { calculateModifyFreeze, type Freeze } from '@/features/goods/modify/deposit-freeze'
import type { ModifiableGoods } from '@/features/goods/modify/modifiable'
import {
  asksForVehicles,
  figuresComplaint,
  timesOrDeductionComplaint,
  toOperation,
  type Modification,
} from '@/features/goods/modify/modification'
import { priceComplaint } from '@/features/goods/price/freight-change'
import { useDepositCashier } from '@/features/payments/useDepositCashier'
import { useLeave } from '@/hooks/useLeave'
import { onShow, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { trackModification } from './tracking'

/** Check, ask about the deposit, send, leave. The change can't be edited while it is busy or asks. */
export function useModifySubmit(change: Modification, goods: ModifiableGoods) {
  const page = usePage()
  const leave = useLeave()
  const openCashier = useDepositCashier('获取保证金缴纳页面失败')
  /** What the user is asked to have frozen. */
  const freeze = shallowRef<Freeze>()
  const busyText = ref('')
  let isPayingIn = false

  /** What isn't an `Error` is an answer, of which the request client has told. */
  const job = once((task: () => Promise<unknown>, failedText: string) =>
    task().catch((error: unknown) => error instanceof Error && toast.show(error.message || failedText)),
  )

  async function passesChecks() {
    const msg = figuresComplaint(change, goods)
    if (msg) return void useGlobalMessageStore().notify({ title: '提醒', msg, confirmButtonText: '我知道了' })
    // It stands below the price.
    if (priceComplaint(change, goods)) return
    if (asksForVehicles(change, goods) && !change.vehicles.vehicleTypeLength.trim())
      return void toast.error('全平台找车请选择车型车长')
    const complaint = await timesOrDeductionComplaint(change, goods)
    if (complaint) toast.show(complaint)
    return !complaint
  }

  async function send() {
    busyText.value = '提交中...'
    trackModification('cargo_btn_goods_edit_submit')
    const { succeed, message } = await optGoodsSource(toOperation(change, goods), { refusalText: '操作失败' })
    if (!succeed) return toast.show(message || '操作失败')
    freeze.value = undefined
    await leave(message || '修改成功')
  }

  async function submit() {
    busyText.value = '校验中...'
    if (!(await passesChecks())) return
    if (goods.isSimple) freeze.value = await calculateModifyFreeze(goods.goodsId, change)
    // Who leaves the page meanwhile has thought better of it.
    if (!freeze.value && page.stage !== 'closed') await send()
  }

  async function refreshFreeze() {
    freeze.value = undefined
    busyText.value = '刷新中...'
    freeze.value = await calculateModifyFreeze(goods.goodsId, change)
    if (!freeze.value) toast.show('当前无需追加冻结保证金，请重新提交')
  }

  onShow(() => {
    if (isPayingIn && freeze.value) void job.run(refreshFreeze, '保证金信息刷新失败，请重新提交')
    isPayingIn = false
  })

  return {
    freeze,
    busyText,
    isBusy: job.isRunning,
    submit: () => job.run(submit, goods.isSimple ? '保证金校验失败，请稍后重试' : '操作失败，请重试'),
    confirmFreeze: () => job.run(send, '操作失败，请重试'),
    async payIn() {
      isPayingIn = true
      await openCashier('topUp').catch((error: unknown) =>
        console.error('[modify-goods] 保证金充值前置校验失败:', error),
      )
    },
  }
}
