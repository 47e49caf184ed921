/*
 * Lets the user change a node's time and add photos of one kind, in a single save. The save checks
 * uploads, input, changes and time order, demands the rights for what changed, then stores photos
 * before the time. The stored photos are kept in a ref of their own, from which the remaining room
 * and the selectable kinds are computed.
 */
import { computed, reactive, ref } from 'vue'
import { addTmsAttachments, updateTmsWaybillNode } from '@/api/waybills/waybill-corrections'
import { queryWaybillAttachmentList } from '@/api/waybills/waybill-nodes'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { deedAt, NodeAttachmentCategory, roomFor } from '@/features/waybills/photos/kinds'
import { isFileOf } from '@/features/waybills/photos/upload'
import { WaybillRights } from '@/features/waybills/rights'
import { onlyOnce, type Tries } from '@/hooks/command/only-once'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { formatDate } from '@/utils/dates'
import { cutText } from '@/utils/text'
import type { LoadedNode } from './load-node'
import { categoriesAt, checkNodeTimeOrder, isWeighedAt } from './node-rules'

const NAME_LIMIT = 20
const BY_ROAD = 3

/**
 * Takes the last part of the key, so 'a/b/c.jpg' gives 'c.jpg', cut to the limit. split gives at
 * least one part, hence the assertion.
 */
const nameOf = (address: string) => cutText(getUrlObjectKey(address).split('/').at(-1)!, NAME_LIMIT)

export function useNodeEditor(
  waybillId: string,
  loaded: LoadedNode,
  uploadComplaint: () => string | undefined,
) {
  const { node, nodeId, switches, photoLimit } = loaded
  const status = node.waybillStatus ?? ''
  const leave = useLeave()

  const form = reactive({
    time: loaded.time,
    category: undefined as NodeAttachmentCategory | undefined,
    hasWatermark: isWeighedAt(status) && switches.hasWatermark,
    photos: [] as ImageUploadItem[],
  })
  // Grows after each successful upload, so room and categories shrink without loading again.
  const stored = ref(loaded.photos)
  // Shared by all saves of this editor, so that a retry is matched with the attempt before it.
  const tries: Tries = {}

  // The right alone isn't enough: a risk lock closes the time for everybody.
  const isTimeOpen = loaded.mayChangeTime && !loaded.isRiskLocked
  const takesPhotos = loaded.mayAddPhotos && categoriesAt(status).length > 0
  /** For photos of the chosen kind; before a choice, for any. */
  const room = computed(() =>
    roomFor(form.category ?? NodeAttachmentCategory.OTHER, stored.value, photoLimit),
  )
  // A kind disappears when it is switched off or its room is used up.
  const categories = computed(() =>
    categoriesAt(status).filter(
      ({ value }) => !switches.hidden.includes(value) && roomFor(value, stored.value, photoLimit) > 0,
    ),
  )
  // Concerns the chosen kind only; with none chosen no photo is required.
  const needsPhoto = computed(() => switches.required.some(category => category === form.category))

  function chooseCategory(category: NodeAttachmentCategory) {
    // Photos are checked as the kind that they were uploaded as.
    if (category !== form.category) Object.assign(form, { category, photos: [] })
  }

  const wasTried = ref(false)
  const complaints = computed(() => ({
    time: wasTried.value && isTimeOpen && !form.time ? '请选择节点时间' : '',
    category: wasTried.value && form.photos.length && !form.category ? '请选择附件类型' : '',
  }))

  async function storePhotos(step: Step, attachmentType: NodeAttachmentCategory) {
    const { photos } = form
    // With the time left empty, the watermark gets the present moment.
    const watermarkDate = form.time || formatDate(Date.now())
    const attachmentList = photos.map(({ url }) => ({ name: nameOf(url), url, watermarkDate }))
    const add = () => addTmsAttachments({ attachmentList, busId: nodeId, waybillId, attachmentType })
    await onlyOnce(step, add, {
      tries,
      entered: [attachmentType, photos],
      // Counts as done only when every photo is among the waybill's files; a partial match or an
      // answer without files doesn't.
      async find() {
        const { model: files } = await queryWaybillAttachmentList({ waybillId })
        return photos.every(photo => files?.some(file => isFileOf(photo, file)))
      },
    })
    // The photos are stored now, even if storing the time fails.
    stored.value = [...stored.value, ...photos.map(() => ({ attachmentType }))]
    // If storing the time fails after this, the next save finds no photos in the form and sends
    // only the time. The list is replaced, not emptied.
    Object.assign(form, { category: undefined, photos: [] })
  }

  const storeTime = () =>
    updateTmsWaybillNode({
      waybillId,
      wabillStatusId: nodeId,
      wabillStatus: status,
      operatorTime: form.time,
      transportType: BY_ROAD,
    })

  async function store(step: Step) {
    const unfinished = uploadComplaint()
    if (unfinished) return toast.show(unfinished)
    wasTried.value = true
    // Past this point photos imply a chosen kind, so added is undefined only when there are no
    // photos.
    if (complaints.value.time || complaints.value.category) return
    const isMoved = form.time !== loaded.time
    const added = form.photos.length ? form.category : undefined
    if (!isMoved && !added) return toast.show('未做任何修改')
    // An unchanged time isn't checked, so adding photos still works where the stored times are out
    // of order.
    const disorder = isMoved && checkNodeTimeOrder(waybillId, node, loaded.nodes, form.time)
    if (disorder) return toast.show(disorder, { duration: 4000 })
    // Reached without photos only when the time was moved; a chosen kind that requires a photo
    // then blocks the time as well.
    if (needsPhoto.value && !added)
      return toast.show(
        form.category === NodeAttachmentCategory.WEIGHING
          ? `请上传${deedAt(status)}磅单照片`
          : '请上传车货照',
      )

    // Each right is demanded only for its own change, and before anything is sent, so a refusal
    // can't leave half of it stored.
    if (isMoved) await step.demand(WaybillRights.changeNodeTime)
    if (added) await step.demand(WaybillRights.addNodePhotos)
    const send = async () => {
      if (added) await storePhotos(step, added)
      if (isMoved) await storeTime()
    }
    await step.send(send, { busy: '保存中...' })

    // Moving the time of a weighed node with watermarks gives a message about image processing,
    // shown after leaving, in place of the usual success text.
    const rewritesWatermarks = isMoved && isWeighedAt(status) && form.hasWatermark
    await leave(rewritesWatermarks ? undefined : '保存成功')
    if (rewritesWatermarks) toast.show('系统正在处理图片水印，请稍后刷新查看')
  }

  const save = useCommand({ run: store, failureText: '保存失败' })

  return { form, isTimeOpen, takesPhotos, room, categories, needsPhoto, complaints, chooseCategory, save }
}
