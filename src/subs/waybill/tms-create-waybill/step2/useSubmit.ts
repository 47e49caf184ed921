/*
 * Sends the finished form as a new or changed waybill and then leaves the page. A run first takes
 * in what has changed on the platform if a waybill is edited, then checks the form, stores it and
 * deletes the photos that were taken out. A complaint on the way stops the run before anything is
 * stored. The form, the trial and the removed photos belong to the creation, while the screen
 * tells what only the page knows.
 */
import { createTmsWaybill, modifyTmsWaybill } from '@/api/waybills/tms/waybills'
import { deleteAttachmentById } from '@/api/waybills/waybill-corrections'
import type { PagePath } from '@/configs/pages'
import { useESignShipmentGuard } from '@/features/certification/esign-guard/useESignShipmentGuard'
import { driverFreightOf } from '@/features/waybills/fees/fees'
import { TmsWritingRights } from '@/features/waybills/rights'
import { formToEdit } from '@/features/waybills/tms/entries/edit'
import { feeComplaint } from '@/features/waybills/tms/form/fee-rules'
import { editedIdOf, PAGE_LABELS, UNTOLD_ID, type TmsWaybillForm } from '@/features/waybills/tms/form/form'
import { locksOf, startsDriverCostInvoice } from '@/features/waybills/tms/form/locks'
import { transportComplaint } from '@/features/waybills/tms/form/transport-rules'
import { knowStoredPhotos } from '@/features/waybills/tms/form-parts'
import { currentCreation, type TmsCreation } from '@/features/waybills/tms/hand-over'
import { buildTmsWaybillPayload } from '@/features/waybills/tms/payload'
import { trackWithWaybillContext } from '@/features/waybills/tracking'
import { onlyOnce } from '@/hooks/command/only-once'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { getPages } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { loadRights } from '@/store/rights'
import { globalTracker } from '@/utils/track/tracker'
import { isCreated } from './find-created'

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
  // Third from the end of the open pages: the opener, the first step and this one. It is undefined
  // if fewer are open.
  const opener = getPages().at(-3)
  const leave = useLeave(opener && (`/${opener.route}` as PagePath))

  function contractComplaint() {
    // The freight and the agreement matter only for a waybill that starts an invoice of the
    // driver's costs; others pass without either.
    if (!startsDriverCostInvoice(form)) return undefined
    if (!driverFreightOf(form.fees)) return '请填写应付司机运费'
    return screen.hasAgreed() ? undefined : '请同意承运合同协议'
  }

  /** All of it is sent, also what others have changed since it was loaded. */
  async function takeNews(step: Step, id: string) {
    let stored: TmsWaybillForm | undefined
    await creation.takeNews(step, async () => (stored = await formToEdit(id, form)))
    if (!stored) return
    knowStoredPhotos(form, creation.removedPhotos, stored)
    // The new origin is in place before check runs, so the locks are asked for with it and not
    // with the one loaded at the start.
    form.origin = stored.origin
  }

  async function check(step: Step) {
    if (locksOf(form).all) stopWith('当前运单状态不允许修改')
    if (!waybillId) {
      // A right decides whether the waybill is invoiced, so the rights must be loaded.
      await step.wait(loadRights())
      const mayShip = await eSign.assertBeforeSubmit(step)
      if (!mayShip) step.demandUser()
      await step.ask(mayShip)
    }
    // Rows that fill themselves come first, then the trial, and only then the complaints: asked
    // earlier, a value still on its way would count as missing.
    await step.wait(screen.settled())
    await step.wait(trial.settled())
    // The user gets one complaint at a time, and a later check is asked only if those before it
    // found nothing.
    const complaint =
      transportComplaint(form) ?? screen.uploadComplaint() ?? contractComplaint() ?? feeComplaint(form)
    if (complaint) stopWith(complaint)
  }

  function store(step: Step) {
    // Built only after check, since its waits can still change the form.
    const payload = buildTmsWaybillPayload(form)
    if (waybillId) {
      trackWithWaybillContext('cargo_btn_submit_edit_waybill')
      return modifyTmsWaybill(payload)
    }
    // A create whose answer got lost may have been stored all the same, and sending it again would
    // make a second waybill. isCreated lets onlyOnce find that out; a change goes out without it.
    const lookup = { tries: creation.tries, entered: payload, find: () => isCreated(form) }
    return onlyOnce(step, () => createTmsWaybill(payload), lookup)
  }

  /** With more than two stops, a change only adds photos. Resolves with false when one stays that was taken out. */
  async function deletePhotos() {
    if (form.stops.length <= 2) return true
    const deletions = creation.removedPhotos.map(async ({ attachmentId }) => {
      // A photo without an id passes as done, as there is nothing to delete by.
      if (!attachmentId) return
      if (attachmentId === UNTOLD_ID) throw new Error('Nothing tells the platform which photo it is')
      await deleteAttachmentById({ attachmentId })
    })
    // The waybill is stored by now, so a failed deletion must not make the whole run fail. With
    // one failure among three photos, the other two are still deleted and the result is false; an
    // empty list gives true.
    return (await Promise.allSettled(deletions)).every(({ status }) => status === 'fulfilled')
  }

  return useCommand({
    needs: TmsWritingRights[form.origin.scene],
    async run(step) {
      // The photos are deleted last: if the check or the storing fails, none of them is gone.
      const areAllDeleted = await step.send(async () => {
        if (waybillId) await takeNews(step, waybillId)
        await check(step)
        globalTracker.track('tms_order_create_confirm_click', {
          waybill_id: waybillId ?? '',
          is_edit: Boolean(waybillId),
        })
        await store(step)
        return deletePhotos()
      })
      await leave(waybillId ? '运单修改成功' : '运单创建成功')
      // Shown after leaving, so that the warning comes later than the message of success and isn't
      // covered by it.
      if (!areAllDeleted) toast.show('运单已修改，有照片未能删除，请核对', { duration: 3000 })
      // Left open, the first step would offer to send the same again.
      if (currentCreation() === creation) await creation.leave()
    },
  })
}
