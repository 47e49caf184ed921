import { watch } from 'vue'
import { latest } from '@/async/latest'
import { queryFreightDiffRateAlert } from '@/features/pricing/margin/freight-margins'
import type { ShipmentForm } from '../form/useShipmentForm'
import { rateQuery } from './main-body'

/** Keeps in the form what the platform says about the margin of its main body. It is sent along, and nothing waits for it. */
export function useRateAlert({ form, reset }: ShipmentForm) {
  const alert = latest(queryFreightDiffRateAlert, freightDiffRateAlert => reset({ freightDiffRateAlert }))

  watch(
    [() => form.settlementInfo.networkMainBodyId, () => form.traceGoodsId],
    ([mainBodyId]) => {
      alert.forget()
      if (form.freightDiffRateAlert) reset({ freightDiffRateAlert: null })
      if (mainBodyId) void alert.run(rateQuery(form))
    },
    { immediate: true },
  )
}
