// The latest request to change a waybill's addresses.
import { getCommonAddressDetail, pageQueryCommonAddress } from '@/api/places/addresses'
import {
  getLatestAddressChangeRecord,
  type AddressChangeRecord,
  type ChangeAttachment,
} from '@/api/waybills/waybill-addresses'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { resolveFileUrl } from '@/features/pictures/file-url'
import { readAddress } from '@/features/places/address/spellings'
import { isRefusal, tellFailure } from '@/service'
import { ownCompanyId } from '@/store/own-company'
import { parseRecord } from '@/utils/json'
import { snakeCaseKeys } from '@/utils/snake-case'
import { asText } from '@/utils/text'

export const ADDRESS_CHANGE_FILE_BIZ_TYPE = 'rms'
export const AuditStatus = { APPROVED: 20, REJECTED: 30 }
/**
 * The type says which ends a request touches; loadRecord also sends these values as its filter.
 */
const AuditType = { DESTINATION: 20, DEPARTURE: 30, BOTH: 50 }
const COMMON_ADDRESSES = '2'
const UNDER_REVIEW = [0, 10]

export const searchAddresses = (keyword: string, currentPage: number, pageLength: number) =>
  pageQueryCommonAddress({
    currentPage,
    pageLength,
    filterModel: {
      lineAddressType: COMMON_ADDRESSES,
      keyword,
      companyId: ownCompanyId(),
    },
  })

/** The entries of the address book that a request names. */
export function readChangedEnds({ auditType, changeValue }: AddressChangeRecord) {
  // Its keys come in either case.
  const told = snakeCaseKeys(parseRecord(changeValue) ?? {}) as Record<string, unknown>
  // Keys are tried in order of preference; the first with a non-empty text wins, and an empty text
  // results if none has one.
  const first = (...keys: string[]) => keys.map(key => asText(told[key])).find(Boolean) ?? ''
  const type = Number(auditType)
  const read = (end: 'start' | 'end') => {
    // The general name key counts for the destination only when the destination alone is changed.
    // In a request for both ends it names the origin, so the destination stays unnamed instead of
    // getting the wrong name.
    const plainName =
      end === 'start' || type === AuditType.DESTINATION ? ['change_after_field_short_value'] : []
    // The key of the end itself goes before the general one. The pattern drops a leading label:
    // '[目的地] : 北仓' becomes '北仓', and a name without brackets stays as it is.
    return {
      id: first(`change_after_${end}_field_id`, 'change_after_field_id'),
      name: first(`change_after_${end}_field_short_value`, ...plainName).replace(/^\[.*?\]\s*:\s*/, ''),
    }
  }
  return {
    origin: [AuditType.DEPARTURE, AuditType.BOTH].includes(type) ? read('start') : undefined,
    destination: [AuditType.DESTINATION, AuditType.BOTH].includes(type) ? read('end') : undefined,
  }
}

/**
 * A failed lookup is logged and gives undefined, so one lost address doesn't keep the rest of the
 * request from loading.
 */
async function findAddress(wanted?: { id: string; name: string }) {
  if (!wanted?.id) return undefined
  const { id, name } = wanted
  try {
    const rows = name ? (await searchAddresses(name, 1, 20)).model : []
    // Names may be shared, so a row counts only if its id matches. Otherwise, or when there was no
    // name to search by, the entry is fetched by id.
    const row =
      rows?.find(({ lineId }) => asText(lineId) === id) ?? (await getCommonAddressDetail({ id })).model
    // The id comes last to override the one read from the row, so the address keeps exactly the id
    // that the request named.
    return row ? { ...readAddress('entry', row), id } : undefined
  } catch (error) {
    console.error('[address change]', error)
    return undefined
  }
}

async function asPhoto({ fileName = '', fileUrl }: ChangeAttachment): Promise<ImageUploadItem> {
  const key = asText(fileUrl)
  // If the address can't be resolved, the stored key takes its place and the photo remains in the
  // list.
  const url = await resolveFileUrl(key, ADDRESS_CHANGE_FILE_BIZ_TYPE).catch(() => key)
  return { url, attachmentName: fileName, attachmentOssKey: key }
}

/** Whoever may not see it may still ask for another: the platform decides. */
async function loadRecord(waybillId: string) {
  try {
    const auditTypeList = Object.values(AuditType)
    return (await getLatestAddressChangeRecord({ waybillId, auditTypeList })).model?.[0]
  } catch (failure) {
    // Only a refusal by the platform is told and passed over; any other failure is thrown on, so
    // that the load fails visibly.
    if (!isRefusal(failure)) throw failure
    tellFailure(failure, { otherwise: '获取最新记录失败' })
    return undefined
  }
}

/** What it asks for comes only while it is under review. */
export async function loadLatestAddressChange(waybillId: string) {
  const record = await loadRecord(waybillId)
  if (!record) return undefined
  const review = { status: Number(asText(record.auditStatus)), remark: record.auditRemark }
  // Once decided, a request yields only its status and remark, and the lookups of addresses and
  // photos are spared.
  if (!UNDER_REVIEW.includes(review.status)) return { review }

  const ends = readChangedEnds(record)
  // The lookups run side by side, and Promise.all keeps the photos in the order of the
  // attachments.
  const [origin, destination, photos] = await Promise.all([
    findAddress(ends.origin),
    findAddress(ends.destination),
    Promise.all((record.modifyAttachmentDTOList ?? []).map(asPhoto)),
  ])
  return { review, asked: { origin, destination, photos, reason: record.applyReason ?? '' } }
}
