import type { PublishTemplateType } from '@/api/shipment/shipment-types'
import { BULK, CLASSIC, GENERAL, QUICK, STEEL } from '@/configs/publish-templates'
import { PricingUnit } from '@/configs/trade-codes'

interface Template {
  /** On its tab; the platform's own name for it isn't shown. */
  label: string
  trackingName: string
  /** What the codes of the user's saved defaults begin with. */
  defaultsPrefix: string
  /** Of a form without goods. */
  pricingUnit: string
}

const { TONNE, VEHICLE } = PricingUnit

export const TEMPLATES: Record<PublishTemplateType, Template> = {
  [BULK]: { label: '大宗发货', trackingName: '大宗', defaultsPrefix: 'BULK', pricingUnit: TONNE },
  [GENERAL]: { label: '普货发货', trackingName: '普货', defaultsPrefix: 'EXPRESS', pricingUnit: VEHICLE },
  [STEEL]: { label: '钢材发货', trackingName: '钢材', defaultsPrefix: 'STEEL', pricingUnit: TONNE },
  [QUICK]: { label: '极简版', trackingName: '极简', defaultsPrefix: 'BULK', pricingUnit: VEHICLE },
  [CLASSIC]: { label: '', trackingName: '', defaultsPrefix: '', pricingUnit: VEHICLE },
}

/** The tabs of the publish page. */
export const PUBLISHABLE_TEMPLATE_TYPES = [BULK, GENERAL, STEEL] as const
export type PageTemplateType = (typeof PUBLISHABLE_TEMPLATE_TYPES)[number]

export const isPageTemplate = (code: unknown): code is PageTemplateType =>
  PUBLISHABLE_TEMPLATE_TYPES.some(type => type === code)

export const normalizePageTmplType = (code: unknown) => (isPageTemplate(code) ? code : BULK)

/** What came from the quick form goes on as general cargo. */
export const toRepostTmplType = (code: unknown) => (code === QUICK ? GENERAL : normalizePageTmplType(code))
