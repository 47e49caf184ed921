/*
 * Leads the user from a platform message to the page it is about. The message's route code picks a
 * handler from a table, and the handler gets the query unpacked from the message's nested JSON.
 */
import type { InnerMessage } from '@/api/platform/messages'
import { PROFILE_PAGE } from '@/configs/routes'
import { openWebView } from '@/features/h5/open-web-view'
import { waybillDetailPage } from '@/features/waybills/pages'
import { navigateTo, switchTab } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'

type JumpQuery = Record<string, unknown>

/** Messages with another code lead nowhere. */
const MESSAGE_ROUTE_CODES: Record<string, ((query: JumpQuery) => unknown) | undefined> = {
  'OWNER-ESIGN-EXPIRY': () => navigateTo(PROFILE_PAGE),
  OW001: () => switchTab('/pages/profile/index'),
  // Both fields must have text, or nothing opens. They are spread last, so their text forms
  // replace the raw values in the query.
  OW004(query) {
    const waybillId = asText(query.waybillId)
    const invoiceType = asText(query.invoiceType)
    return waybillId && invoiceType && waybillDetailPage.open({ ...query, waybillId, invoiceType })
  },
  OW009: () => openWebView({ url: getActivityH5Url('COUPON_LIST'), isToken: true }),
}

/** It lies in a JSON text within a JSON text. */
function queryOf({ jumpPathParam }: InnerMessage) {
  // For example, a `transparentParam` of '{"jumpPathParam":{"waybillId":"5"}}' gives { waybillId:
  // '5' }. A missing layer gives an empty query, so handlers can read fields without a check.
  const inner = parseRecord<{ transparentParam: string }>(jumpPathParam)?.transparentParam
  return parseRecord<{ jumpPathParam: JumpQuery }>(inner)?.jumpPathParam ?? {}
}

/**
 * A message without a code finds no handler, and then its query isn't even parsed.
 */
export const followMessage = (message: InnerMessage) =>
  MESSAGE_ROUTE_CODES[message.routeCode ?? '']?.(queryOf(message))
