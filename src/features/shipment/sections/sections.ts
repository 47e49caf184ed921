import type { Component } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { hasPlacesAndGoods, isFindCarrier } from '../model/kinds'
import PublishAddressSection from './address/PublishAddressSection.vue'
import PublishBasicSection from './basic/PublishBasicSection.vue'
import PublishCarrierSection from './carrier/PublishCarrierSection.vue'
import PublishInvoicePriceSection from './invoice-price/PublishInvoicePriceSection.vue'
import PublishGoodsSection from './goods/PublishGoodsSection.vue'
import PublishCargoGuaranteeSection from './guarantee/PublishCargoGuaranteeSection.vue'
import PublishOtherSection from './other/PublishOtherSection.vue'
import PublishCapacityType from './PublishCapacityType.vue'
import PublishValueAddedSection from './value-added/PublishValueAddedSection.vue'

export interface Section {
  /** Takes no props: it asks `usePublishPageContext`. */
  view: Component
  when?: (form: PublishFormData) => boolean
}

/** The publish page from top to bottom. What follows the goods waits for `hasPlacesAndGoods`. */
export const PUBLISH_SECTIONS: Section[] = [
  // Alias, organisation and the company's own number
  { view: PublishBasicSection },
  { view: PublishAddressSection },
  { view: PublishCapacityType },
  { view: PublishGoodsSection },
  { view: PublishInvoicePriceSection, when: hasPlacesAndGoods },
  // Who may take the goods, until when, customer, remark
  { view: PublishOtherSection, when: hasPlacesAndGoods },
  { view: PublishCarrierSection, when: form => isFindCarrier(form) && hasPlacesAndGoods(form) },
  { view: PublishCargoGuaranteeSection, when: hasPlacesAndGoods },
  // Transport monitoring and the agreements
  { view: PublishValueAddedSection, when: hasPlacesAndGoods },
]
