import { getOnlinePayResult, ONLINE_PAY_TEMPLATE } from '@/api/certification/esign'
import { usePolling } from '@/async/usePolling'
import { accountOpeningPage, letterFormPage } from '@/features/account/pages'
import { hasCompanyAccount, hasOwnAccount } from '@/features/certification/signing/esign-service'
import {
  getPages,
  navigateBack,
  onHide,
  onShow,
  redirectTo,
  splitAddress,
  type PageAddress,
  type Query,
} from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { decodeQuery } from '@/utils/routes/decode-query'

/** While the user signs on the H5 page, asks whether they are done; then the form that sent them there goes on. */
export function useSigningPoll(query: Query) {
  const signing = query.isOnlineSign ? signingOf(decodeQuery(query)) : undefined
  if (!signing) return

  const { start, stop } = usePolling(signing.isDone, {
    interval: 1000,
    immediate: false,
    maxCount: 100_000,
    stopCondition: Boolean,
    onStop: reason => {
      if (reason === 'condition') void returnTo(signing.next)
      else if (reason === 'maxCount')
        useGlobalMessageStore().notify({ title: '提示', msg: '认证超时，请稍后重试' })
    },
  })
  onShow(start)
  onHide(() => stop())
}

/** The form waits below, unless the app was loaded anew meanwhile. */
const returnTo = (form: PageAddress) =>
  `/${getPages().at(-2)?.route}` === splitAddress(form).path ? navigateBack() : redirectTo(form)

function signingOf({ isCompanySign, isPaySign, companyId, type, fromPage }: Query) {
  // After a reload a change can load its papers again.
  const papers = type === 'update' ? { type, companyId } : { type }
  const next =
    fromPage === 'paysign'
      ? accountOpeningPage.address(papers)
      : letterFormPage.address({ ...papers, isOnlineSignature: 1 })
  const isCompany = isCompanySign === 'true'
  if (!isCompany && isPaySign !== 'true') return { isDone: () => hasOwnAccount({ tells: 'alarms' }), next }
  if (!companyId) {
    console.warn('[web-view] 缺少企业ID，无法启动轮询')
    return undefined
  }
  if (isCompany) return { isDone: () => hasCompanyAccount(companyId, { tells: 'alarms' }), next }
  const isDone = async () =>
    Boolean(
      (await getOnlinePayResult({ templateId: ONLINE_PAY_TEMPLATE, companyId }, { tells: 'alarms' })).model
        ?.url,
    )
  return { isDone, next: accountOpeningPage.address(papers) }
}
