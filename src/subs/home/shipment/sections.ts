import { isFindCarrier, isFindDriver } from '@/features/shipment/form/kinds'
import CarrierNotes from '@/features/shipment/sections/carrier/CarrierNotes.vue'
import QuoteCard from '@/features/shipment/sections/carrier/QuoteCard.vue'
import type { Section } from '@/features/shipment/sections/sections'
import ConsentLine from './components/ConsentLine.vue'
import GoodsCard from './components/GoodsCard.vue'
import GuaranteeCard from './components/GuaranteeCard.vue'
import ReachCard from './components/ReachCard.vue'
import RouteCard from './components/RouteCard.vue'
import SettlementCard from './components/SettlementCard.vue'
import TimesCard from './components/TimesCard.vue'

/** The full form from top to bottom. Places, times and price are the classic home's: their rows lead there. */
export const FULL_FORM_SECTIONS: Section[] = [
  { view: RouteCard },
  { view: GoodsCard },
  { view: GuaranteeCard },
  { view: TimesCard, when: isFindDriver },
  { view: QuoteCard, when: isFindCarrier },
  { view: SettlementCard },
  { view: ReachCard, when: isFindDriver },
  { view: CarrierNotes, when: isFindCarrier },
  { view: ConsentLine },
]
