// A form and the pages opened from it share one draft. Each page reads it, and writes back only the part it edits.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Switch } from '@/configs/trade-codes'
import { GuaranteeType } from '@/features/guarantee/codes'
import { companyRecord } from '@/store/account-record'
import { normalizePublishForm } from '../form/normalize'
import { cutAddresses } from './cut-addresses'

const stored = companyRecord<PublishFormData>('ship-ment-data-')

/** These two are merged into what is there; every other section replaces it. */
type Merged = 'shippingInfo' | 'settlementInfo'
type Sections = Omit<PublishFormData, Merged | 'goodsItemInfo'> & {
  [Name in Merged | 'goodsItemInfo']: Partial<PublishFormData[Name]>
} & { all: PublishFormData }

export function getShipmentDraft() {
  const draft = stored.read()
  return draft ? normalizePublishForm(draft) : null
}

export const clearShipmentDraft = stored.clear

/** Answers with the draft as stored; without a company nothing is. The first save begins with a new form. */
export function saveShipmentDraft<Name extends keyof Sections>(section: Name, data: Sections[Name]) {
  const before = normalizePublishForm(stored.read())
  const draft = normalizePublishForm(withSection(before, section, data))
  resetValueGuaranteeOnGoodsChange(draft, before.goodsItemInfo.goodsNameId)
  stored.write(draft)
  return getShipmentDraft()
}

function withSection(draft: PublishFormData, section: keyof Sections, data: unknown) {
  if (section === 'all') return data
  if (section !== 'shippingInfo' && section !== 'settlementInfo') return { ...draft, [section]: data }
  return { ...draft, [section]: { ...draft[section], ...cutAddresses(data as object) } }
}

const BY_VALUE = GuaranteeType.CUSTOMER_VALUE

/** What the old goods were worth says nothing about the new ones. */
function resetValueGuaranteeOnGoodsChange(
  { goodsItemInfo, insuranceEntity }: PublishFormData,
  oldId: string,
) {
  const newId = goodsItemInfo.goodsNameId
  if (!oldId || !newId || oldId === newId) return
  if (insuranceEntity?.buyGuarantee === Switch.ON && (insuranceEntity.guaranteeType || BY_VALUE) === BY_VALUE)
    Object.assign(insuranceEntity, { unitValue: '', unitServiceFee: '0', anticipateServiceCharge: '0' })
}
