/*
 * Lists the drivers designated for one cargo and cancels the designation of those ticked. A search
 * sets the keyword, clears the ticks and loads from the start; coming back to the page loads again
 * with the same keyword. A submit sends the ticked ids, and if the platform refuses some, the user
 * is asked whether to go on with the others. The page is left only when a cancellation went
 * through.
 */
import { computed } from 'vue'
import { cancelAssignDriverPageQuery, cancelGoodsSourceDriver } from '@/api/goods/drivers'
import { fromAssignSupplierList } from '@/features/goods/drivers/driver-shapes'
import { driverIdentityKey, type PickerDriver } from '@/features/goods/drivers/picker-drivers'
import { SharedRights } from '@/features/goods/rights'
import { TRACK_PAGE_NAMES, trackWithGoodsContext } from '@/features/goods/tracking'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { useSelection } from '@/hooks/useSelection'
import { toast } from '@/kit/toast'
import { ServiceFailure } from '@/service'
import { asText } from '@/utils/text'

const page_name = TRACK_PAGE_NAMES.CANCEL_ASSIGN_DRIVER

const leavingOut = (kept: PickerDriver[]) => ({
  title: '确认提示',
  msg: [
    '你好，以下数据司机已经报价/接单无需取消指定，是否继续取消指定其他司机？',
    ...kept.map(({ driverName }, index) => `司机${index + 1}:${driverName}`),
  ].join('\n'),
  confirmButtonText: '继续操作',
})

export function useCancelDesignation(goodsId: string) {
  const leave = useLeave()

  // Read when a load runs, not passed to it, so a refresh keeps to the latest search. It has to be
  // set before `startOver`.
  let keyword = ''
  const loaded = useLoaded(async () => {
    const { model } = await cancelAssignDriverPageQuery({
      goodsId,
      designatedType: '10',
      driverNameOrPhoneNumber: keyword,
    })
    return fromAssignSupplierList(model ?? [])
  })
  onReturn(loaded.refresh)
  const drivers = computed(() => loaded.data.value ?? [])
  const selection = useSelection(driverIdentityKey, () => drivers.value)

  function search(text: string) {
    keyword = text
    selection.clear()
    return loaded.startOver()
  }

  /** All or none: when some have quoted, the platform names the others, and the user is asked about those. */
  async function cancel(step: Step, driverIds: string[]): Promise<boolean> {
    const { model: result } = await cancelGoodsSourceDriver({ goodsId, driverIds })
    // An answer without a result is a failure: it shows neither that the drivers were cancelled
    // nor that they were refused.
    if (!result) throw new ServiceFailure('unknown', '未收到处理结果')
    // The result is either a plain `true` or an object that carries `cancelResult`.
    if (result === true || result.cancelResult) return true

    // Ids become text to be comparable with the identity keys, and a list that is absent counts as
    // empty.
    const [keptIds, others] = [result.nonCancelableDriverList, result.cancelableDriverList].map(
      ids => ids?.map(asText) ?? [],
    )
    // The names come from the loaded list, so a refused id that isn't in it goes unnamed in the
    // question.
    const kept = drivers.value.filter(driver => keptIds.includes(driverIdentityKey(driver)))
    await step.confirm(leavingOut(kept))
    // Of drivers 1, 2 and 3 with 2 refused, the next request is for 1 and 3. It can be refused in
    // turn, and then the user is asked again. With nobody left to cancel the answer is false and
    // nothing more is sent.
    return others.length > 0 && cancel(step, others)
  }

  const submit = useCommand({
    needs: SharedRights.cancelAppointDriver,
    catchUp: loaded.refresh,
    async run(step) {
      const driverIds = selection.stillOffered.value.map(driverIdentityKey)
      if (!driverIds.length) return toast.show('请选择要取消指定的司机')
      trackWithGoodsContext('cargo_btn_assign_driver_cancel_apply', {
        page_name,
        driver_id: driverIds.join(),
      })
      // False means that nothing was cancelled, so the page stays open and no success is told.
      if (await step.send(() => cancel(step, driverIds))) await leave('取消指定司机成功')
      else await step.done()
    },
  })

  trackWithGoodsContext('qhnhz_cancel_assign_driver', { page_name })
  return { loaded, drivers, selection, search, submit }
}
