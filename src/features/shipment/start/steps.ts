import type { PublishFormData } from '@/api/shipment/shipment-types'
import { isBlankEntry, type EntryType } from '../form/entry'
import type { FormPatch } from '../form/new-form'
import { isClassic, isFindCarrier, isFindDriver, isQuick } from '../model/kinds'
import { defaultCustomerOf, takesCustomerFromCarrierOrder } from '../people/customers'
import { currentUserAsHandler } from '../people/handlers'
import { defaultPublishShippingTimes, isShippingTimeEmpty } from '../times/default-times'
import { carrierTaxRate, defaultInvoice, smallShipperTerms } from './invoice'
import { defaultOrganisation, defaultReportContact } from './people'

export interface StartStep {
  when: (form: PublishFormData, origin: EntryType) => boolean
  /** Writes nothing itself: what it answers is suggested to the form. */
  find: (form: PublishFormData) => FormPatch | Promise<FormPatch>
  /** While it is due, it gets another try whenever the user comes back to the form. */
  atEachShow?: boolean
}

/** What a form starts with. The steps run side by side, and again when the template or the capacity type changes. */
export const START_STEPS: StartStep[] = [
  { when: form => !form.orgId, find: defaultOrganisation },
  { when: form => !form.handlerId, find: currentUserAsHandler },
  {
    when: (form, origin) =>
      !isQuick(form) &&
      !form.customerName.trim() &&
      (origin === 'findDriver' || !takesCustomerFromCarrierOrder(form)),
    find: defaultCustomerOf,
    atEachShow: true,
  },
  {
    when: (form, origin) =>
      isFindDriver(form) && !isClassic(form) && !isQuick(form) && !form.rptnoPhone && origin !== 'submit',
    find: defaultReportContact,
  },
  {
    when: form => isFindDriver(form) && !isClassic(form) && isShippingTimeEmpty(form.shippingInfo),
    find: () => ({ shippingInfo: defaultPublishShippingTimes() }),
  },
  {
    when: (form, origin) =>
      isFindDriver(form) && !isQuick(form) && (isBlankEntry(origin) || origin === 'findDriver'),
    find: defaultInvoice,
  },
  { when: isFindDriver, find: smallShipperTerms },
  {
    when: form => isFindCarrier(form) && !form.settlementInfo.taxRate,
    find: carrierTaxRate,
    atEachShow: true,
  },
]
