import { ref, watch } from 'vue'
import { latest } from '@/async/latest'
import { once } from '@/async/once'
import type { CodeOf } from '@/configs/codes'
import { EnquiryType, GoodsHall, InvoiceType } from '@/configs/trade-codes'
import {
  checkMainBodyContractSigned,
  confirmPendingContractSign,
} from '@/features/pricing/main-bodies/contract'
import {
  rememberedMainBody,
  type MainBody,
  type NetworkMainBodyLookup,
} from '@/features/pricing/main-bodies/lookup'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { applyPatch } from '@/utils/records'
import type { FormPatch } from '../form/new-form'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isBargaining, isClassic, isEntrusted, isFindDriver, needsMainBody } from '../model/kinds'
import { defaultCustomerOf, takesCustomerFromCarrierOrder } from '../people/customers'
import { mainBodyOf, NO_INVOICE, withMainBody } from '../route/main-body'
import type { RouteLoader } from '../route/useRouteLoader'
import {
  defaultPublishShippingTimes,
  defaultShippingTimes,
  isShippingTimeEmpty,
} from '../times/default-times'
import { judgeSpecialInvoice } from './special-invoice'

const IS_MAIN_BODY = '10'

const WITHOUT_INVOICE: FormPatch = {
  settlementInfo: NO_INVOICE,
  identifyCode: '',
  identifyCodeName: '',
  goodsItemInfo: { goodsAttachments: [], attachmentList: [] },
}

/** What the user decides about the invoice: whether there is one, and who writes it. The route's loader does the rest. */
export function useInvoice({ form, reset }: ShipmentForm, route: RouteLoader) {
  /** For who treats the user's switch otherwise than the app's; they take it back. */
  const switchedByUser = ref(false)
  const customer = latest(() => defaultCustomerOf(form), reset)

  function switchTo(patch: FormPatch) {
    switchedByUser.value = true
    applyPatch(form, patch)
    // Told in a toast: the row may be out of sight, and drivers can take a fixed price without asking.
    if (isBargaining(form)) toast.show('询价方式已重置为一口价')
    form.settlementInfo.enquiryType = EnquiryType.FIXED
    if (!isClassic(form) && isShippingTimeEmpty(form.shippingInfo))
      reset({ shippingInfo: defaultPublishShippingTimes() })
    const keepsCustomer =
      takesCustomerFromCarrierOrder(form) || (needsMainBody(form) && form.customerName.trim())
    if (keepsCustomer) customer.forget()
    else void customer.run()
  }

  // The classic forms propose times with an invoice only, whoever has decided on that.
  watch(
    () => isClassic(form) && needsMainBody(form) && isShippingTimeEmpty(form.shippingInfo),
    isDue => isDue && reset({ shippingInfo: defaultShippingTimes() }),
    { immediate: true },
  )

  function switchToSpecial(lookup: NetworkMainBodyLookup | undefined) {
    const remembered = lookup?.list.find(body => body.mainId === rememberedMainBody.read()?.mainBodyId)
    // Without an invoice the goods were open to all drivers; with one they are closed, unless entrusted.
    const plfDriverReceiveFlag = isEntrusted(form) ? GoodsHall.SHOWN : GoodsHall.HIDDEN
    switchTo({ settlementInfo: { invoiceType: InvoiceType.SPECIAL, plfDriverReceiveFlag } })
    if (remembered) return reset({ settlementInfo: withMainBody(form, remembered) })
    rememberedMainBody.clear()
  }

  const toSpecial = latest(
    () => judgeSpecialInvoice(form, route),
    ({ lookup, refusal }) => (refusal ? useGlobalMessageStore().notify(refusal) : switchToSpecial(lookup)),
  )
  // Answers for the previous shipment are dropped.
  watch([() => form.traceGoodsId, () => form.publishMainBodyType], () => {
    toSpecial.forget()
    customer.forget()
  })

  async function switchInvoiceType(target: CodeOf<typeof InvoiceType>) {
    toSpecial.forget()
    if (!isFindDriver(form) || target === form.settlementInfo.invoiceType) return
    if (target === InvoiceType.NONE) {
      rememberedMainBody.clear()
      return switchTo(WITHOUT_INVOICE)
    }
    if (useUserStore().companyModel?.isInternetCompany === IS_MAIN_BODY) {
      return toast.show('尊敬的客户您好，网货主体不支持发B2C网货货源')
    }
    await toSpecial.run()
  }

  async function take(body: MainBody | undefined) {
    if (body && needsMainBody(form)) await route.chooseMainBody(body)
  }

  const isSigned = (body: MainBody) => checkMainBodyContractSigned(body, form.traceGoodsId)
  const choice = once(async (body: MainBody) => (await isSigned(body)) && take(body))
  onShow(async () => {
    const signed = await confirmPendingContractSign(form.traceGoodsId)
    if (signed !== null) await take(signed)
    else if (needsMainBody(form)) route.clearMainBody()
  })

  return {
    switchInvoiceType,
    switchedByUser,
    /** While the route is checked for a special invoice. */
    isSwitching: toSpecial.isRunning,
    /** An unsigned body stays out of the form, and its contract is offered. */
    chooseMainBody: choice.run,
    /** Before publishing. When it says false, the user has been told. */
    ensureMainBodyContractSigned: () => isSigned(mainBodyOf(form)),
  }
}
