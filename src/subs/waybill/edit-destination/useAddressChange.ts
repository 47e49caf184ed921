/*
 * Lets a user ask for other addresses on a waybill. The form starts from what the page was opened
 * with; a request still under review is then laid over it, and the review's status decides whether
 * the form is locked. Submitting compares both ends with those the page was opened with, sends the
 * ones that differ, leaves the page and, if asked to, signals that the freight is to be changed
 * next.
 */
import { computed, reactive } from 'vue'
import { applyWaybillAddressChange } from '@/api/waybills/waybill-addresses'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { newAddress, type Address } from '@/features/places/address/address'
import { addressChangePage } from '@/features/waybills/pages'
import { WaybillRights } from '@/features/waybills/rights'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { bus } from '@/kit/bus'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'
import { isWebAddress } from '@/utils/routes/web-address'
import { AuditStatus, loadLatestAddressChange } from './change-record'

/**
 * It comes as JSON in the page query, with an empty object when nothing can be parsed, so any of
 * these fields may be absent at run time.
 */
interface Asked {
  waybillId: string
  downOptFlag: boolean
  fullProcessFlag: number | string
  isInsurerAGuarantee: boolean
}
type Prefill = Record<
  | 'waybillId'
  | 'originId'
  | 'origin'
  | 'originDetailAddress'
  | 'destinationId'
  | 'destination'
  | 'detailAddress',
  string
>

/**
 * A name without an id gives no address, since comparing and sending both go by id.
 */
const prefilled = (id?: string, shortName = '', detail = '') =>
  id ? newAddress({ id: asText(id), shortName, detail }) : undefined

/** `photoComplaint` says why the photos can't be sent yet. */
export function useAddressChange(photoComplaint: () => string | undefined) {
  const told = addressChangePage.useQuery()
  const asked = parseRecord<Asked>(told.query) ?? {}
  const data = parseRecord<Prefill>(told.data) ?? {}
  // The number may come from three places: the prefill data goes first, then the query itself,
  // then the JSON inside it.
  const waybillId = asText(data.waybillId || told.waybillId || asked.waybillId)
  const leave = useLeave()

  const form = reactive({
    origin: prefilled(data.originId, data.origin, data.originDetailAddress),
    destination: prefilled(data.destinationId, data.destination, data.detailAddress),
    reason: '',
    photos: [] as ImageUploadItem[],
  })

  const loaded = useLoaded(async () => {
    // Without a waybill number no record is looked up, and the form stays as prefilled.
    const change = waybillId ? await loadLatestAddressChange(waybillId) : undefined
    if (change?.asked) {
      // The defaults keep the prefilled address for an end that the request doesn't name or that
      // couldn't be found: a request for the destination alone leaves the origin as it was.
      const { origin = form.origin, destination = form.destination, reason, photos } = change.asked
      Object.assign(form, { origin, destination, reason, photos })
    }
    return change?.review
  })
  const review = loaded.data
  const isRejected = computed(() => review.value?.status === AuditStatus.REJECTED)
  // A status of 0 or 10 locks the form, while 20 or 30 doesn't. With no review at all, the form
  // stays open too.
  const isLocked = computed(
    () => review.value !== undefined && !Object.values(AuditStatus).includes(review.value.status),
  )

  /** After a rejection, what was asked before may be asked again. */
  const changedId = (address: Address | undefined, before: unknown) =>
    isRejected.value || address?.id !== asText(before) ? address?.id : undefined

  async function apply(step: Step, thenFreight: boolean) {
    // Opened with origin 7 and destination 8, and with 9 now chosen as the destination, this gives
    // no startAddressId and an endAddressId of '9'.
    const ids = {
      startAddressId: changedId(form.origin, data.originId),
      endAddressId: changedId(form.destination, data.destinationId),
    }
    // The first complaint wins: the reason, then the addresses, then the photos.
    const complaint = !form.reason.trim()
      ? '请输入修改原因'
      : !ids.startAddressId && !ids.endAddressId
        ? '请至少选择出发地或目的地其中一项'
        : photoComplaint()
    if (complaint) return toast.show(complaint)
    const warning = { title: '提示', msg: '货物保障服务仅保障运单初始线路，变更后线路不保障，是否确定变更？' }
    // The answer isn't read, so only a rejection by confirm keeps the request from being sent.
    if (asked.isInsurerAGuarantee) await step.confirm(warning)

    const change = {
      waybillId,
      applyReason: form.reason,
      urlList: form.photos.map(({ attachmentName, attachmentOssKey, url }) => ({
        fileName: attachmentName,
        fileUrl: isWebAddress(attachmentOssKey) ? attachmentOssKey : url,
      })),
      fullProcessFlag: asked.fullProcessFlag || undefined,
      downOptFlag: asked.downOptFlag || undefined,
      ...ids,
    }
    await step.send(() => applyWaybillAddressChange(change), { busy: '提交中...' })
    await leave('提交成功')
    // The event waits for leave, so listeners act only after leaving has finished.
    if (thenFreight) bus.emit('open-modify-freight-after-destination-change', { waybillId })
  }

  const { run: submit, isRunning } = useCommand({ needs: WaybillRights.changeAddress, run: apply })

  // A failed load blocks submitting as well, because it isn't known then whether a request is
  // under review.
  const canSubmit = computed(() => loaded.status.value === 'loaded' && !isLocked.value && !isRunning.value)
  return { waybillId, form, loaded, isLocked, isRejected, canSubmit, submit }
}
