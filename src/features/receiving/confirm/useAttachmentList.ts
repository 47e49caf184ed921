/*
 * Loads the attachments of one waybill status, orders them by type and hands out a flat list of
 * addresses. The list is empty until a load has brought something.
 */
import { computed } from 'vue'
import { findAttachmentsByWaybillStatus } from '@/api/receiving/confirmation'
import { storageKeyOf, withViewableUrls } from '@/features/pictures/stored-files'
import { useLoaded } from '@/hooks/useLoaded'

/** The addresses of the photos that were taken in one status of a waybill, the weighbridge tickets first. */
export function useAttachmentList(waybillId: string, status: string, attachmentTypes = ['1', '2', '3']) {
  const loaded = useLoaded(async () => {
    const { model } = await findAttachmentsByWaybillStatus({ waybillId, status: [status], attachmentTypes })
    const files = await withViewableUrls(model ?? [])
    // A missing type counts as 0 and comes first. An attachment without an address, or in whose
    // address storageKeyOf still finds a key, becomes an empty array, which flatMap drops.
    return files
      .sort((one, other) => Number(one.attachmentType ?? 0) - Number(other.attachmentType ?? 0))
      .flatMap(({ attachmentUrl }) =>
        attachmentUrl && !storageKeyOf({ attachmentUrl }) ? attachmentUrl : [],
      )
  })
  return { list: computed(() => loaded.data.value ?? []), status: loaded.status, refresh: loaded.refresh }
}
