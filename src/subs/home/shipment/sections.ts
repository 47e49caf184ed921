import PriceCard from '@/features/home/classic/sections/SettlementCard.vue'
import { isFindCarrier, isFindDriver } from '@/features/shipment/model/kinds'
import PublishAddressSection from '@/features/shipment/sections/address/PublishAddressSection.vue'
import CarrierNotes from '@/features/shipment/sections/carrier/CarrierNotes.vue'
import QuoteCard from '@/features/shipment/sections/carrier/QuoteCard.vue'
import type { Section } from '@/features/shipment/sections/sections'
import { hasClassicHome } from './back-to-home'
import ConsentLine from './components/ConsentLine.vue'
import GoodsCard from './components/GoodsCard.vue'
import GuaranteeCard from './components/GuaranteeCard.vue'
import ReachCard from './components/ReachCard.vue'
import RouteCard from './components/RouteCard.vue'
import SettlementCard from './components/SettlementCard.vue'
import TimesCard from './components/TimesCard.vue'

/** The full form from top to bottom. */
export const FULL_FORM_SECTIONS: Section[] = [
  { view: RouteCard, when: hasClassicHome },
  { view: PublishAddressSection, when: () => !hasClassicHome() },
  { view: GoodsCard },
  { view: PriceCard, when: () => !hasClassicHome() },
  { view: GuaranteeCard },
  { view: TimesCard, when: isFindDriver },
  { view: QuoteCard, when: isFindCarrier },
  { view: SettlementCard },
  { view: ReachCard, when: isFindDriver },
  { view: CarrierNotes, when: isFindCarrier },
  { view: ConsentLine },
]
