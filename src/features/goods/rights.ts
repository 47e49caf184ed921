import { anyOf, right } from '@/store/rights'

export const GoodsRights = {
  cancel: right('163874480053538'),
  deleteUninvoiced: right('163855186963811', 'either'),
  deleteInvoiced: right('955023926592269', 'either'),
  deleteForCarriers: right('955028750067784', 'either'),
  entrust: right('163922343945374'),
  /** To designate drivers, and to take that back. */
  appointDriver: right('163884263685169'),
  viewWaybills: right('380617940445656'),
  repost: right('163959689550783'),
  modify: right('163914786205437'),
  confirmQuote: right('163944939543495'),
  /** As a carrier, on another shipper's goods. */
  quote: right('164283129966885'),
  /** Whoever has it is not asked whether all drivers of the platform may take the goods. */
  hidesAllDrivers: right('364808323339136'),
}

/** On an order's board a goods source's actions are granted apart from those in the list of goods. */
export const BoardRights = {
  cancel: right('678241040225476', 'either'),
  delete: right('763828252313375'),
  shareCode: right('678257140060412', 'either'),
  appointDriver: right('678273135528157', 'either'),
  cancelAppointDriver: right('702010627933645'),
  modify: right('701995259868949'),
  entrust: right('702004821783164'),
  confirmQuote: right('702022669486641'),
  hidesAllDrivers: right('767572447972619'),
}

/** For the pages that the list of goods opens, and an order's board too. */
export const SharedRights = {
  modify: anyOf(GoodsRights.modify, BoardRights.modify),
  appointDriver: anyOf(GoodsRights.appointDriver, BoardRights.appointDriver),
  cancelAppointDriver: anyOf(GoodsRights.appointDriver, BoardRights.cancelAppointDriver),
  confirmQuote: anyOf(GoodsRights.confirmQuote, BoardRights.confirmQuote),
}
