import type { PublishFormData } from '@/api/shipment/shipment-types'
import { lazyPart } from '@/async/lazy-part'
import { hasPlacesAndGoods } from '@/features/shipment/model/kinds'
import PublishAddressSection from '@/features/shipment/sections/address/PublishAddressSection.vue'
import PublishGoodsSection from '@/features/shipment/sections/goods/PublishGoodsSection.vue'
import type { Section } from '@/features/shipment/sections/sections'

/** Until places, goods and vehicle are chosen, the form is short, with the recent shipments below it. */
export const isExpanded = (form: PublishFormData) =>
  hasPlacesAndGoods(form) && Boolean(form.vehicleTypeLength.trim())

/** Without a cargo guarantee, which needs an invoice. */
// prettier-ignore
export const SIMPLE_FORM_SECTIONS: Section[] = [
  { view: PublishAddressSection },
  { view: PublishGoodsSection },
  { view: lazyPart(() => import('@/features/shipment/sections/invoice-price/PublishInvoicePriceSection.vue')), when: isExpanded },
  { view: lazyPart(() => import('@/features/shipment/sections/other/PublishOtherSection.vue')), when: isExpanded },
  { view: lazyPart(() => import('@/features/shipment/sections/value-added/PublishValueAddedSection.vue')), when: isExpanded },
]
