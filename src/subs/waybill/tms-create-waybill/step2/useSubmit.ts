import { createTmsWaybill, modifyTmsWaybill } from '@/api/waybills/tms/waybills'
import type { PagePath } from '@/configs/pages'
import { useESignShipmentGuard } from '@/features/certification/esign-guard/useESignShipmentGuard'
import { driverFreightOf } from '@/features/waybills/fees/fees'
import { TmsWritingRights } from '@/features/waybills/rights'
import { formToEdit } from '@/features/waybills/tms/entries/edit'
import { feeComplaint } from '@/features/waybills/tms/form/fee-rules'
import { editedIdOf, PAGE_LABELS } from '@/features/waybills/tms/form/form'
import { locksOf, startsDriverCostInvoice } from '@/features/waybills/tms/form/locks'
import { transportComplaint } from '@/features/waybills/tms/form/transport-rules'
import { knowStoredPhotos } from '@/features/waybills/tms/form-parts'
import { openCreation, type TmsCreation } from '@/features/waybills/tms/hand-over'
import { buildTmsWaybillPayload } from '@/features/waybills/tms/payload'
import { trackWithWaybillContext } from '@/features/waybills/tracking'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { getPages } from '@/kit/pages'
import { loadRights } from '@/store/rights'
import { globalTracker } from '@/utils/track/tracker'
import { prepareSearch } from './find-created'

interface Screen {
  /** Resolves when the look-ups that fill rows by themselves have answered. */
  settled: () => Promise<unknown>
  uploadComplaint: () => string | undefined
  hasAgreed: () => boolean
}

/** "确定下单". It ends on the page that opened the first step. */
export function useSubmit(creation: TmsCreation, screen: Screen) {
  const { form, trial } = creation
  const waybillId = editedIdOf(form)
  const eSign = useESignShipmentGuard({ pageLabel: PAGE_LABELS[form.origin.scene] })
  const opener = getPages().at(-3)
  const leave = useLeave(opener && (`/${opener.route}` as PagePath))

  function contractComplaint() {
    if (!startsDriverCostInvoice(form)) return undefined
    if (!driverFreightOf(form.fees)) return '请填写应付司机运费'
    return screen.hasAgreed() ? undefined : '请同意承运合同协议'
  }

  async function create(step: Step) {
    const find = await step.wait(prepareSearch(form))
    const isTimeSet = form.openingTime !== creation.openingTime
    await step.send(() => createTmsWaybill(buildTmsWaybillPayload(form)), {
      find,
      about: 'TMS waybill',
      entered: buildTmsWaybillPayload(isTimeSet ? form : { ...form, openingTime: '' }),
      // Going back a step and forth again is still the same waybill.
      draft: creation,
    })
  }

  /** All of it is sent, also what others have changed since it was loaded. */
  async function takeNews(step: Step, id: string) {
    const stored = await step.wait(formToEdit(id, form))
    await creation.shared.takeNews(step, stored)
    knowStoredPhotos(form, stored)
    form.origin = stored.origin
  }

  function modify(step: Step) {
    trackWithWaybillContext('cargo_btn_submit_edit_waybill')
    creation.shared.noteSent()
    return step.send(() => modifyTmsWaybill(buildTmsWaybillPayload(form)), { isRepeatable: true })
  }

  return useCommand({
    needs: TmsWritingRights[form.origin.scene],
    async run(step) {
      if (waybillId) await takeNews(step, waybillId)
      if (locksOf(form).all) stopWith('当前运单状态不允许修改')
      if (!waybillId) {
        // A right decides whether the waybill is invoiced, so the rights must be loaded.
        await step.wait(loadRights())
        await step.ask(eSign.assertBeforeSubmit(step))
      }
      await step.wait(screen.settled())
      await step.wait(trial.settled())
      const complaint =
        transportComplaint(form) ?? screen.uploadComplaint() ?? contractComplaint() ?? feeComplaint(form)
      if (complaint) stopWith(complaint)

      globalTracker.track('tms_order_create_confirm_click', {
        waybill_id: waybillId ?? '',
        is_edit: Boolean(waybillId),
      })
      await (waybillId ? modify : create)(step)
      await leave(waybillId ? '运单修改成功' : '运单创建成功')
      // Left open, the first step would offer to send the same again.
      if (openCreation() === creation) await creation.leave()
    },
  })
}
