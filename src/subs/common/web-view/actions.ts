/*
 * Turns messages from the H5 page into app behaviour by building two tables of handlers, keyed by
 * message type, for one opened page. `webViewActions` closes over the page's query, its address
 * and the `answer` callback, so handlers can combine what the message says with how the page was
 * opened. Message fields are mostly read through `textOf` and paths are checked with `isAppPath`
 * before they are opened here. Results that other pages need are written to a store or to storage
 * before the app navigates.
 */
import type { H5Message } from '@/features/h5/view/message'
import { HOME_PAGE } from '@/configs/routes'
import { returnAfterEntrustPayment } from '@/features/payments/after-entrust-payment'
import { handleWxPaymentRequest, launchAlipayPayment } from '@/features/payments/cashier-messages'
import { clearProcessing, markProcessing } from '@/features/payments/processing'
import { textOf, type H5Actions, type H5Data } from '@/features/h5/bridge'
import { keepFaceCheck, openFaceResult } from '@/features/certification/live-certification'
import { goToLoginWithH5Redirect } from '@/features/account/login/post-login'
import { markHideWxLoginOnce } from '@/features/account/deletion'
import { isAppPath, openPath } from '@/features/h5/open-path'
import { openShipmentFromClawPush } from '@/features/shipment/open-from-assistant'
import { reLaunch, type Query } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { logout } from '@/store/session'
import { useUserStore } from '@/store/user'
import { useWebviewTemporaryStore } from '@/features/payments/webview-temporary'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { withoutLogin } from '@/utils/routes/web-address'
import { answerPermissionRequest } from './answer-permission-request'
import { openDetailFromH5 } from './open-detail'
import { routeMessagePush } from './route-message-push'

/**
 * What the app does for the H5 page at `address`, by the type of the message. `query` is what the page of the app was
 * opened with; `answer` speaks to the H5 page.
 */
export function webViewActions(query: Query, address: string, answer: (message: H5Message) => void) {
  const actions: H5Actions = {
    navigateBack: back,
    bailRecallBack: back,
    bailPayBack: back,
    benefitBack: back,
    enterpriseBack: back,
    bandCardBack: back,
    setPasswordBack: back,

    openWXPayment: handleWxPaymentRequest,
    // The message brings only the status; the bill and the way back come from the query this page
    // was opened with.
    payResultBack: result => finishPayment(result, query),
    entrustmentFeeBack: data => {
      const path = textOf(data.path)
      // A path that isn't the app's gives false, and the user stays where they are.
      return isAppPath(path) && reLaunch(path)
    },

    accountInfoAuth: openAppPage,
    accountOpenApply: openAppPage,
    openDetail: openDetailFromH5,
    messagePush: routeMessagePush,
    clawPushTarde: openShipmentFromClawPush,

    liveCertResult: ({ status }) => {
      // Kept before going back, so that the page below can already find the result when it shows.
      keepFaceCheck(status)
      return back()
    },
    liveMarketResult: ({ status }) => {
      // An empty status is stored as 'failed', so the reader never meets an empty result.
      storage.set('live_market_result', textOf(status) || 'failed')
      return back()
    },
  }

  const quiet: H5Actions = {
    callAlipayPay: launchAlipayPayment,
    requestPermission: ({ permissionType }) => answerPermissionRequest(textOf(permissionType), answer),
    // The address the message names wins over the page's own; `withoutLogin` is applied to
    // whichever is used.
    goLogin: ({ url }) => goToLoginWithH5Redirect(withoutLogin(textOf(url) || address)),
    accountCancelApplied: leaveCancelledAccount,
    accountCancelClosed: leaveCancelledAccount,
    accountCancelRevoked: async () => {
      // Awaited first: home opens only after the user info has been reloaded, and not at all if
      // that rejects.
      await useUserStore().loadUserInfo(true)
      await reLaunch(HOME_PAGE)
    },
  }
  // For this entry `quiet` has a `liveCertResult` of its own beside the one in `actions`. It opens
  // the result page and ignores the status.
  if (query.from === 'reward') quiet.liveCertResult = () => openFaceResult('callback')

  return { actions, quiet }
}

/**
 * Wrapped so that the message's data, which each handler is given, isn't passed on as an argument.
 */
const back = () => navigateBackOrHome()
const openAppPage = ({ path }: H5Data) => isAppPath(textOf(path)) && openPath(textOf(path))

/** Or as good as paid: the cashier lets the user go. */
export const isPaid = (status: unknown) => status === 'success' || status === 'processing'

/** The opener reads from the store how it went. */
function finishPayment({ status }: H5Data, { entrustPathType, bill }: Query) {
  // With a bill, 'processing' sets the mark and a later 'success' removes it; any other status
  // leaves the mark as it was.
  if (bill && status === 'processing') markProcessing(bill)
  if (bill && status === 'success') clearProcessing(bill)
  // Written before the return below, because the opener reads it on arrival. An unpaid result
  // leaves the store untouched.
  if (isPaid(status))
    Object.assign(useWebviewTemporaryStore(), { isPaymentCompleted: true, isPaymentSuccess: true })
  // '3' becomes 3; a missing, non-numeric or zero type becomes undefined.
  return returnAfterEntrustPayment(Number(entrustPathType) || undefined)
}

function leaveCancelledAccount() {
  // Set before the logout, since that is asked to relaunch the app.
  markHideWxLoginOnce()
  logout({ isRelaunch: true })
}
