import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Advance, EnquiryRange, EnquiryType, GoodsHall, Switch } from '@/configs/trade-codes'
import { applyPatch } from '@/utils/records'
import {
  hasUnrestrictedVehicle,
  isClassic,
  isEntrusted,
  isSpecialInvoice,
  isUnrestrictedVehicleAllowed,
} from '../model/kinds'
import type { FormPatch } from './new-form'

/** What one field means for others, whoever wrote it: a section, an opened page or a stored form. */
const CONSEQUENCES: { when: (form: PublishFormData) => boolean; write: FormPatch }[] = [
  {
    when: isEntrusted,
    write: {
      assignSupplierList: [],
      assignCarrierList: [],
      settlementInfo: {
        enquiryRange: EnquiryRange.PUBLIC,
        enquiryType: EnquiryType.FIXED,
        plfDriverReceiveFlag: GoodsHall.SHOWN,
      },
    },
  },
  {
    // Goods codes go with special invoices only.
    when: form => !isSpecialInvoice(form) && form.settlementInfo.enquiryRange === EnquiryRange.GOODS_CODE,
    write: { identifyCode: '', identifyCodeName: '', settlementInfo: { enquiryRange: EnquiryRange.PUBLIC } },
  },
  {
    // The first instalment is the one after loading. The classic forms may hold back for the receipt alone.
    when: form => !isClassic(form) && form.settlementInfo.batchPaymentSwitch === Switch.ON,
    write: { settlementInfo: { advancePaymentFlag: Advance.DUE } },
  },
  {
    when: form => hasUnrestrictedVehicle(form) && !isUnrestrictedVehicleAllowed(form),
    write: { vehicleTypeLength: '', goodsVehicleRelList: [] },
  },
]

export function drawConsequences(form: PublishFormData) {
  for (const { when, write } of CONSEQUENCES) if (when(form)) applyPatch(form, write)
}
