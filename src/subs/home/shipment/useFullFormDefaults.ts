/*
 * Proposes two values for a shipment form: the end of the goods' validity and the settlement
 * period. Each loads first and looks at the form only afterwards, so a value that has arrived
 * meanwhile is kept. The validity part runs again as the form changes, while the settlement part
 * runs at most once, during setup.
 */
import { watch } from 'vue'
import { latest } from '@/async/latest'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { loadUserSettings } from '@/features/shipment/defaults/user-settings'
import { endsWithLoading, isFindCarrier, isFindDriver } from '@/features/shipment/model/kinds'
import {
  DEFAULT_VALID_DAYS,
  defaultValidEnd,
  fetchGoodsValidLimitDays,
  goodsValidLimitMessage,
  isBeyondGoodsValidLimit,
} from '@/features/shipment/validity/valid-limit'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

/** What only the full form has rows for is proposed by it, where the shipment hasn't brought it along. */
export function useFullFormDefaults({ form, suggest }: PublishPageContext) {
  const { shippingInfo, settlementInfo } = form

  const validity = latest(
    async () => (isFindCarrier(form) ? DEFAULT_VALID_DAYS : fetchGoodsValidLimitDays()),
    days => {
      if (endsWithLoading(form)) return
      if (!shippingInfo.goodsValidEtime) suggest({ shippingInfo: { goodsValidEtime: defaultValidEnd(days) } })
      else if (isFindDriver(form) && isBeyondGoodsValidLimit(shippingInfo.goodsValidEtime, days)) {
        // A date beyond the limit is emptied rather than shortened, so the user has to choose
        // again. The watcher below doesn't follow this field, so emptying it proposes nothing new.
        shippingInfo.goodsValidEtime = ''
        toast.show(goodsValidLimitMessage(days))
      }
    },
  )
  // Runs at once for the form as it stands.
  watch([() => form.traceGoodsId, () => endsWithLoading(form)], () => validity.run(), { immediate: true })

  const period = latest(
    () => loadUserSettings(['SETTLEMENT_PERIOD']),
    ([usual]) => {
      if (!settlementInfo.settlementPeriod)
        suggest({ settlementInfo: { settlementPeriod: asText(usual?.cfgItemValue) } })
    },
  )
  if (isFindDriver(form) && !settlementInfo.settlementPeriod)
    period.run().catch((error: unknown) => console.error('获取运费结算时间默认值失败:', error))
}
