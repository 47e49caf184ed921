import { computed, ref, shallowRef } from 'vue'
import { saveWaybillModification } from '@/api/receiving/modification'
import {
  queryWaybillAttachmentList,
  queryWaybillStatusList,
  type WaybillStatusNode,
} from '@/api/waybills/waybill-nodes'
import { once } from '@/async/once'
import { withViewableUrls } from '@/features/pictures/stored-files'
import { toListKind } from '@/features/receiving/model/kinds'
import { modifying } from '@/features/receiving/model/modified'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'
import { buildCommand, complaintAbout, getModifyErrorText, type Modification } from './command'
import { createModifyWaybillForm, locksOf } from './form'
import { loadWaybill, type LoadedWaybill } from './load-waybill'
import { groupPhotos } from './photos'

/** `uploadComplaint` says why the photos can't be sent yet. */
export function useModifyWaybill(uploadComplaint: () => string | undefined) {
  const query = usePageQuery<'waybillId' | 'pageSource'>()
  const waybillId = asText(query.waybillId)
  const leave = useLeave()

  const form = ref(createModifyWaybillForm({ detail: {} }))
  const nodes = shallowRef<WaybillStatusNode[]>([])
  const photos = ref<Modification['photos']>()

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
    const [waybill] = await Promise.all([
      loadWaybill(waybillId, toListKind(query.pageSource)),
      loadPhotos.run(),
    ])
    form.value = createModifyWaybillForm(waybill)
    return waybill
  })

  const locks = computed(() => {
    const waybill = loaded.data.value
    const passed = nodes.value.map(node => node.wabillStatus)
    return locksOf(waybill?.detail.waybillStatus, passed, Boolean(waybill?.isRiskWatched))
  })

  const submit = once(async (waybill: LoadedWaybill) => {
    const modification = { ...waybill, form: form.value, locks: locks.value, photos: photos.value }
    const complaint = uploadComplaint() || complaintAbout(modification)
    if (complaint) return toast.error(complaint)
    try {
      const answer = await modifying(saveWaybillModification(await buildCommand(modification)))
      if (answer.succeed === false) throw answer
    } catch (error) {
      console.error('修改运单失败', error)
      const text = getModifyErrorText(error)
      return text && toast.error(text)
    }
    await leave('修改成功')
  })

  return { waybillId, loaded, form, locks, photos, loadPhotos, submit, cancel: () => leave() }
}
