import { defineStore } from 'pinia'
import { reactive, toRefs } from 'vue'
import type { PageAddress } from '@/kit/pages'

/** What a page and the web view that it opens for a payment tell each other. Pages set and read the fields. */
export const useWebviewTemporaryStore = defineStore('webview-temporary', () => {
  const start = () => ({
    /** The waybill that is paid for. */
    waybillId: undefined as string | undefined,
    /** Go back one page after the payment; else open `backUrl`. */
    shouldBack: false,
    backUrl: undefined as PageAddress | undefined,
    /** The payment page to open again while the payment is being processed. */
    payUrl: undefined as PageAddress | undefined,
    isPaymentCompleted: false,
    isPaymentSuccess: false,
  })
  const data = reactive(start())
  return { ...toRefs(data), clear: () => void Object.assign(data, start()) }
})
