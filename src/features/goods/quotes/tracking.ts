/*
 * Reports visits to the page for confirming quotes and the outcome of each confirmation, without
 * holding up or altering the confirmation itself.
 */
import { TRACK_PAGE_NAMES, trackWithGoodsContext } from '../tracking'

const page_name = TRACK_PAGE_NAMES.CONFIRM_QUOTE

/** For one page: only its first list counts as a visit. */
export function quoteViewTracker() {
  let isTracked = false
  // If lists of 3 and then 5 quotes arrive, only the 3 is reported; an empty first list counts as
  // well.
  return (quotation_quantity: number) => {
    if (!isTracked) trackWithGoodsContext('qhnhz_confirm_quote', { page_name, quotation_quantity })
    isTracked = true
  }
}

type Quote = { driverId?: string; companyId?: string; inctaxUnitPrice?: number }

function trackConfirmation(quotes: Quote[], hasSucceeded: boolean) {
  const entries = quotes.map(({ driverId, companyId, inctaxUnitPrice }) => ({
    driver_id: driverId || companyId || '',
    quote_amount: inctaxUnitPrice ?? '',
    result: hasSucceeded ? '成功' : '失败',
  }))
  trackWithGoodsContext('cargo_btn_goods_quote_popup_second_confirm', {
    page_name,
    combination_info: JSON.stringify(entries),
  })
}

/** Tracks how the confirmation of these quotes ends. */
export function trackedConfirmation<Answer>(quotes: Quote[], confirmation: Promise<Answer>) {
  // Handling both outcomes on this branch keeps a failure from going unhandled here, while the
  // caller gets the original promise and still sees the rejection.
  void confirmation.then(
    () => trackConfirmation(quotes, true),
    () => trackConfirmation(quotes, false),
  )
  return confirmation
}
