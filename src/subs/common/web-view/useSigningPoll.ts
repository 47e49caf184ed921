import { onScopeDispose } from 'vue'
import { getOnlinePayResult, ONLINE_PAY_TEMPLATE } from '@/api/certification/esign'
import { askUntil } from '@/async/ask-until'
import { pause } from '@/async/pause'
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

/** One is asked for each second: nobody signs for that long. */
const MOST_ANSWERS = 100_000

/** While the user signs on the H5 page, asks whether they are done; then the form that sent them there goes on. */
export function useSigningPoll(query: Query) {
  const signing = query.isOnlineSign ? signingOf(decodeQuery(query)) : undefined
  if (!signing) return
  const { isDone, next } = signing

  let visits = 0
  const leave = () => void visits++

  async function watchSigning() {
    const mine = ++visits
    const isHere = () => mine === visits
    let answers = 0
    async function ask() {
      if (await isDone()) return 'signed'
      return ++answers === MOST_ANSWERS && 'overdue'
    }

    await pause(1000)
    const end = await askUntil(() => ask().catch(log), { isWanted: isHere })
    if (!isHere()) return
    if (end === 'signed') await returnTo(next)
    else useGlobalMessageStore().notify({ title: '提示', msg: '认证超时，请稍后重试' })
  }

  onShow(watchSigning)
  onHide(leave)
  onScopeDispose(leave, true)
}

const log = (error: unknown) => console.error('[web-view]', error)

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
  if (!isCompany && isPaySign !== 'true') return { isDone: hasOwnAccount, next }
  if (!companyId) {
    console.warn('[web-view] 缺少企业ID，无法启动轮询')
    return undefined
  }
  if (isCompany) return { isDone: () => hasCompanyAccount(companyId), next }
  const isDone = async () =>
    Boolean((await getOnlinePayResult({ templateId: ONLINE_PAY_TEMPLATE, companyId })).model?.url)
  return { isDone, next: accountOpeningPage.address(papers) }
}
