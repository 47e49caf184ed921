import { anyOf, buttonRight, right } from '@/store/rights'

const withInvoice = right('251799097841516')
const withoutInvoice = right('251826396525557')

export const ShipmentRights = {
  professionalEdition: right('878634032932251', 'either'),
  simpleEdition: right('187515540572175', 'either'),
  withInvoice,
  withoutInvoice,
  findDriver: anyOf(withoutInvoice, withInvoice),
  findCarrier: right('868154617504164'),
  chooseHandler: right('756878703051590'),
  addGoodsCode: right('165797208175008'),
  /** Lets a user see the goods sources, and says of which organisations. */
  goodsSources: right('740817442632848'),
  /** This one takes something away: who has it may not designate drivers. */
  noDesignatedDrivers: buttonRight('btnZdsjDelete'),
}
