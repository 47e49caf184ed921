/*
 * Loads a waybill and its photos into an editable form, works out which parts are locked, and
 * sends the changes. Submitting first merges what others have stored meanwhile into the form, then
 * builds one modification from it and saves that. The photo objects are shared between page and
 * modification, so marks made while sending stay with the page. The record of tries outlives a
 * single submit, which lets a repeated one be recognised as the same request.
 */
import { computed, ref, shallowRef } from 'vue'
import { saveWaybillModification } from '@/api/receiving/modification'
import {
  queryWaybillAttachmentList,
  queryWaybillStatusList,
  type WaybillStatusNode,
} from '@/api/waybills/waybill-nodes'
import { once } from '@/async/once'
import { withViewableUrls } from '@/features/pictures/stored-files'
import { SIDES } from '@/features/places/address/address'
import { toListKind } from '@/features/receiving/model/kinds'
import { modifying } from '@/features/receiving/model/modified'
import { modifyWaybillPage } from '@/features/receiving/pages'
import { inAnyList } from '@/features/receiving/rights'
import { onlyOnce, type Tries } from '@/hooks/command/only-once'
import { loadNews, sharedForm, type TakeNews } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { deepCopy } from '@/utils/records'
import { asText } from '@/utils/text'
import { buildCommand, complaintAbout, destinationOf, isSaved, type Modification } from './command'
import { createModifyWaybillForm, locksOf, type ModifyWaybillForm } from './form'
import { loadWaybill, type LoadedWaybill } from './load-waybill'
import { MODIFIED_PARTS } from './parts'
import { groupPhotos, noteSaved, noteSent, photosIn } from './photos'

/** `uploadComplaint` says why the photos can't be sent yet. */
export function useModifyWaybill(uploadComplaint: () => string | undefined) {
  const query = modifyWaybillPage.useQuery()
  const waybillId = asText(query.waybillId)
  const kind = toListKind(query.pageSource)
  const leave = useLeave()

  const form = ref(createModifyWaybillForm({ detail: {} }))
  // Each successful load sets this anew, bound to the form it has just built. Submitting calls it,
  // so a load must have succeeded before.
  let takeNews: TakeNews<ModifyWaybillForm>
  const tries: Tries = {}
  const nodes = shallowRef<WaybillStatusNode[]>([])
  const photos = ref<Modification['photos']>()

  // A failure here is only logged, so the waybill still opens; after a failed first load `photos`
  // stays undefined. The nodes are stored as soon as their own request answers, so they may be
  // there although the attachments failed.
  const loadPhotos = once(async () => {
    try {
      const [, files] = await Promise.all([
        queryWaybillStatusList({ waybillId }).then(({ model }) => (nodes.value = model ?? [])),
        queryWaybillAttachmentList({ waybillId }).then(({ model }) => withViewableUrls(model ?? [])),
      ])
      photos.value = {
        load: groupPhotos('load', nodes.value, files),
        unload: groupPhotos('unload', nodes.value, files),
      }
    } catch (error) {
      console.error('查询运单附件失败', error)
    }
  })

  const loaded = useLoaded(async () => {
    if (!waybillId) throw new Error('缺少运单号')
    // Waiting for the photos as well means that the status nodes, from which the locks are
    // computed, have been asked for before the form is filled.
    const [waybill] = await Promise.all([loadWaybill(waybillId, kind), loadPhotos.run()])
    form.value = createModifyWaybillForm(waybill)
    takeNews = sharedForm(form.value, () => MODIFIED_PARTS)
    return waybill
  })

  const locks = computed(() => {
    const waybill = loaded.data.value
    const passed = nodes.value.map(node => node.wabillStatus)
    return locksOf(waybill?.detail.waybillStatus, passed, Boolean(waybill?.isRiskWatched))
  })

  /** Afterwards the photos that have arrived count as stored. */
  async function findPhotos({ photos }: Modification) {
    // Nothing is caught here: if the list can't be fetched, the photos keep their marks and the
    // error reaches whoever called.
    const { model: files } = await queryWaybillAttachmentList({ waybillId })
    for (const node of Object.values(photos ?? {})) noteSaved(node, files ?? [])
  }

  async function findSaved(modification: Modification) {
    const [stored] = await Promise.all([loadWaybill(waybillId, kind), findPhotos(modification)])
    return isSaved(modification, stored)
  }

  const submit = useCommand({
    needs: inAnyList('edit-waybill'),
    failureText: '修改失败，请重试',
    async run(step, waybill: LoadedWaybill) {
      // The form is copied, so typing during the request can't change what is sent. The photos are
      // deliberately handed over as they are, because `noteSent` and `noteSaved` must mark the
      // page's own objects.
      const modify = (ends = waybill.ends): Modification => ({
        ...waybill,
        ends,
        form: deepCopy(form.value),
        locks: locks.value,
        photos: photos.value,
      })
      // A complaint about the uploads comes first; the form is only checked when there is none.
      const complaint = uploadComplaint() || complaintAbout(modify())
      if (complaint) return toast.error(complaint)

      await step.send(async () => {
        const photoKeys = SIDES.map(
          side => photos.value && photosIn(photos.value[side]).map(photo => photo.attachmentOssKey),
        )
        // This text has to be taken before `takeNews` changes the form. Say a try went unanswered
        // and a colleague then corrected another field: the merged form reads differently, but the
        // user has entered nothing new. Since the old text still matches `tries.unanswered`, the
        // try is renamed to the merged text below and counts as the same one.
        const before = JSON.stringify([form.value, photoKeys])
        // Prices and weights are all sent, also those that others have corrected since.
        let { ends } = waybill
        // The loader also picks up the stored ends, so the modification is built against the
        // newest ones. If the stored waybill has none, those loaded with the page remain.
        await takeNews(step, async () => {
          const stored = await loadWaybill(waybillId, kind)
          ends = stored.ends ?? ends
          return createModifyWaybillForm(stored)
        })
        const modification = modify(ends)
        const entered = [modification.form, photoKeys]
        // What others have corrected since makes it no other try.
        if (tries.unanswered === before) tries.unanswered = JSON.stringify(entered)
        // Settled ahead of the save, so that `save` can mark the photos and start its request in
        // one go, with no wait in between.
        const destinationCommand = await step.wait(destinationOf(modification))
        function save() {
          Object.values(modification.photos ?? {}).forEach(noteSent)
          return saveWaybillModification({ ...buildCommand(modification), destinationCommand })
        }
        // A second request would add the photos again.
        return onlyOnce(step, () => modifying(save()), {
          tries,
          entered,
          find: () => findSaved(modification),
          renew: () =>
            step.wait(
              loadNews(() => findPhotos(modification)),
              { busy: '提交中...' },
            ),
        })
      })
      await leave('修改成功')
    },
  })

  return { waybillId, loaded, form, locks, photos, loadPhotos, submit, cancel: () => leave() }
}
