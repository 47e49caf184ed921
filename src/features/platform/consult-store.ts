/*
 * Shares the details of a consultation between pages: one reactive record, offered as single refs,
 * setters and a full copy. What is set stays until it is overwritten or cleared.
 */
import { defineStore } from 'pinia'
import { reactive, toRefs } from 'vue'

interface ConsultData {
  consultSource?: string
  consultWaybill?: string
  consultationDispatchTicket?: string
  consultOrder?: string
  serviceType?: string
}

/** What a customer-service consultation is about. Pages set it before they open the service. */
export const useConsultStore = defineStore('consult', () => {
  // Each field is named even though it is undefined, because `toRefs` and the clearing below see
  // only keys that exist.
  const data = reactive<ConsultData>({
    consultSource: undefined,
    consultWaybill: undefined,
    consultationDispatchTicket: undefined,
    consultOrder: undefined,
    serviceType: undefined,
  })
  const setter = (field: keyof ConsultData) => (value: string) => void (data[field] = value)

  return {
    ...toRefs(data),
    setConsultSource: setter('consultSource'),
    setConsultWaybill: setter('consultWaybill'),
    setConsultationDispatchTicket: setter('consultationDispatchTicket'),
    setConsultOrder: setter('consultOrder'),
    setServiceType: setter('serviceType'),
    // A copy, so a caller can change it without touching the store.
    getAllConsultData: () => ({ ...data }),
    // Cleared fields hold '' while fresh ones are undefined, so readers have to take both as
    // unset.
    clearAllConsultData() {
      for (const field of Object.keys(data) as (keyof ConsultData)[]) data[field] = ''
    },
  }
})
