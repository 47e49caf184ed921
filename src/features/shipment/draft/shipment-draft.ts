// A form and the pages opened from it share one draft. Each page reads it, and writes back only the part it edits.
import { shallowReactive } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Switch } from '@/configs/trade-codes'
import { GuaranteeType } from '@/features/guarantee/codes'
import { accountKey } from '@/store/account-key'
import { companyRecord } from '@/store/account-record'
import { createTraceGoodsId } from '../form/new-form'
import { normalizePublishForm } from '../form/normalize'
import { cutAddresses } from './cut-addresses'

const stored = companyRecord<PublishFormData>('ship-ment-data-')
/** The traces of what was published last, in whichever tab of the browser. */
const sent = companyRecord<string[]>('ship-ment-sent-')
const MANY = 50
/** As this tab has left it, if there is any. Another tab may have stored its own since. */
let own: { account: string; draft?: PublishFormData } | undefined

/** The traces of what is on its way, also from a form that has been left. */
export const beingSent = shallowReactive(new Set<string>())

export const wasSent = (traceGoodsId: string) => Boolean(sent.read()?.includes(traceGoodsId))
export const noteSent = (traceGoodsId: string) =>
  sent.write([traceGoodsId, ...(sent.read() ?? [])].slice(0, MANY))

function read() {
  const draft = stored.read()
  if (own?.account !== accountKey() || draft?.traceGoodsId === own.draft?.traceGoodsId) return draft
  return own.draft && wasSent(own.draft.traceGoodsId) ? undefined : own.draft
}

function write(draft: PublishFormData) {
  stored.write(draft)
  own = { account: accountKey(), draft: stored.read() }
}

/** These two are merged into what is there; every other section replaces it. */
type Merged = 'shippingInfo' | 'settlementInfo'
type Sections = Omit<PublishFormData, Merged | 'goodsItemInfo'> & {
  [Name in Merged | 'goodsItemInfo']: Partial<PublishFormData[Name]>
} & { all: PublishFormData }

export function getShipmentDraft() {
  const draft = read()
  return draft ? normalizePublishForm(draft) : null
}

/** A draft that another tab has stored stays. */
export function clearShipmentDraft() {
  if (stored.read()?.traceGoodsId === read()?.traceGoodsId) stored.clear()
  own = { account: accountKey() }
}

/** After a shipment was sent: no tab may go on with its draft. */
export function discardPublished(traceGoodsId: string) {
  noteSent(traceGoodsId)
  if (read()?.traceGoodsId === traceGoodsId) clearShipmentDraft()
}

/** After a look at saved goods: the draft is again what it was before, unless another tab has published that. */
export function giveBackDraft(before: PublishFormData | null) {
  if (!before || (!before.goodsId && wasSent(before.traceGoodsId))) return clearShipmentDraft()
  // What another tab has stored since stays, and may be a newer state of the same.
  if (stored.read()?.traceGoodsId === read()?.traceGoodsId) stored.write(before)
  own = { account: accountKey(), draft: before }
}

/**
 * For goods that are cancelled or deleted: what the draft still holds of them can only be published as another shipment.
 * Answers with the way back.
 */
export function detachDraft(goodsId: string) {
  const draft = getShipmentDraft()
  if (draft?.goodsId !== goodsId) return undefined
  const traceGoodsId = createTraceGoodsId()
  write({ ...draft, goodsId: undefined, traceGoodsId })
  return () => {
    // With what was changed in it meanwhile.
    const now = read()
    if (now?.traceGoodsId === traceGoodsId) write({ ...now, goodsId, traceGoodsId: draft.traceGoodsId })
  }
}

/** Answers with the draft as stored; without a company nothing is. The first save begins with a new form. */
export function saveShipmentDraft<Name extends keyof Sections>(section: Name, data: Sections[Name]) {
  const before = normalizePublishForm(read())
  const draft = normalizePublishForm(withSection(before, section, data))
  resetValueGuaranteeOnGoodsChange(draft, before.goodsItemInfo.goodsNameId)
  write(draft)
  return getShipmentDraft()
}

function withSection(draft: PublishFormData, section: keyof Sections, data: unknown) {
  if (section === 'all') return data
  if (section !== 'shippingInfo' && section !== 'settlementInfo') return { ...draft, [section]: data }
  return { ...draft, [section]: { ...draft[section], ...cutAddresses(data as object) } }
}

const BY_VALUE = GuaranteeType.CUSTOMER_VALUE

/** Other goods have another value, so the insured value is cleared. */
function resetValueGuaranteeOnGoodsChange(
  { goodsItemInfo, insuranceEntity }: PublishFormData,
  oldId: string,
) {
  const newId = goodsItemInfo.goodsNameId
  if (!oldId || !newId || oldId === newId) return
  if (insuranceEntity?.buyGuarantee === Switch.ON && (insuranceEntity.guaranteeType || BY_VALUE) === BY_VALUE)
    Object.assign(insuranceEntity, { unitValue: '', unitServiceFee: '0', anticipateServiceCharge: '0' })
}
