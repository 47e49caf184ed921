import type { PublishFormData } from '@/api/shipment/shipment-types'
import { applyPatch } from '@/utils/records'
import { hasUnrestrictedVehicle, isEntrusted, isSpecialInvoice, isUnrestrictedVehicleAllowed } from './kinds'
import type { FormPatch } from './new-form'

/** What one field means for others, whoever wrote it: a section, an opened page or a stored form. */
const CONSEQUENCES: { when: (form: PublishFormData) => boolean; write: FormPatch }[] = [
  {
    when: isEntrusted,
    write: {
      assignSupplierList: [],
      assignCarrierList: [],
      settlementInfo: { enquiryRange: '10', enquiryType: '20', plfDriverReceiveFlag: 10 },
    },
  },
  {
    // Goods codes go with special invoices only.
    when: form => !isSpecialInvoice(form) && form.settlementInfo.enquiryRange === '30',
    write: { identifyCode: '', identifyCodeName: '', settlementInfo: { enquiryRange: '10' } },
  },
  {
    // The first instalment is always the one after loading.
    when: form => form.settlementInfo.batchPaymentSwitch === '1',
    write: { settlementInfo: { advancePaymentFlag: '0' } },
  },
  {
    when: form => hasUnrestrictedVehicle(form) && !isUnrestrictedVehicleAllowed(form),
    write: { vehicleTypeLength: '', goodsVehicleRelList: [] },
  },
]

export function drawConsequences(form: PublishFormData) {
  for (const { when, write } of CONSEQUENCES) if (when(form)) applyPatch(form, write)
}
