/*
 * Loads the accounts a user can act as, searches them, sets the default one and switches to
 * another. Every load goes through list, which puts the user's own business before the companies
 * and stores the result in accounts. Showing the page first tries to return to the previous
 * account, unless an entry is under way, and then loads. Switching logs in, forgets the previous
 * account only on success, and goes home if the page is still on top.
 */
import { computed, ref, shallowRef } from 'vue'
import { findCompanyOperatorList, updateDefaultCompany, type CompanyAccount } from '@/api/account/companies'
import { getPersonalCargoOwnerByUserBaseId } from '@/api/account/personal-shippers'
import { pause } from '@/async/pause'
import { PlatformCode } from '@/configs/business-enums'
import { HOME_PAGE } from '@/configs/routes'
import { enterLogisticsCompany } from '@/features/account/login/logistics-authorization'
import { forgetPreviousAccount, returnToPreviousAccount } from '@/features/account/login/previous-account'
import { latest } from '@/async/latest'
import { once } from '@/async/once'
import { useCommand } from '@/hooks/command/useCommand'
import { onShow, switchTab, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { employeeLogin } from '@/store/session'
import { useUserStore } from '@/store/user'

export interface Account extends CompanyAccount {
  /** Only the personal account has it: whose it is. */
  userBaseId?: string
}

const SUCCESS_SHOWS_FOR = 1200

/** The companies that the user works for and the business of their own: they look for one and go on as that. */
export function useAccounts() {
  const user = useUserStore()
  const question = useGlobalMessageStore()
  const page = usePage()

  const keyword = ref('')
  /** What is still being typed doesn't count. */
  let searched = ''
  /** Missing until they have been loaded. */
  const accounts = shallowRef<Account[]>()
  /** Why they didn't come, the last time. */
  const failure = shallowRef<unknown>()
  const isEntering = ref(false)
  /** The company that is being made the default. */
  const nextDefault = ref<string>()

  const list = latest(
    async (companyNameOrLoginName: string) => {
      const { accountType, loginId } = user.userModel ?? {}
      // Without a login to ask for, the list stays as it is, or becomes empty if nothing was
      // loaded before.
      if (!accountType || !loginId) return accounts.value ?? []
      // The two requests fail differently: without the companies the whole load fails, while a
      // failed request for the own business keeps its row from the last load.
      const [{ model }, own] = await Promise.all([
        findCompanyOperatorList({ accountType, loginId, companyNameOrLoginName }),
        findOwnBusiness().catch(() => accounts.value?.filter(({ userBaseId }) => userBaseId) ?? []),
      ])
      return [...own, ...(model ?? [])]
    },
    found => (accounts.value = found),
  )

  // The search text plays no part here, so the own business stays in the list whatever was typed.
  // A missing loginId becomes '', which switchTo refuses with a message.
  async function findOwnBusiness(): Promise<Account[]> {
    const { userBaseId, loginId, userName } = user.personalAccountSnapshot ?? {}
    if (!userBaseId) return []
    const { model } = await getPersonalCargoOwnerByUserBaseId({ userBaseId })
    return model
      ? [{ userBaseId, loginId: loginId ?? '', companyShortName: userName, operatorId: model.empId ?? '' }]
      : []
  }

  // A failed load is kept in failure rather than thrown, and the answer tells whether it worked.
  // Accounts from an earlier load stay in place.
  async function load() {
    failure.value = undefined
    await list.run(searched).catch((reason: unknown) => (failure.value = reason))
    return !failure.value
  }

  async function search(text: string) {
    keyword.value = text
    searched = text.trim()
    await load()
  }

  onShow(async () => {
    // Returning during an entry would work against the login that is still running.
    if (!isEntering.value) await returnToPreviousAccount().catch(() => {})
    await load()
  })

  const isCurrent = ({ loginId }: Account) => loginId === user.userModel?.loginId
  // While a default is being saved, that row alone counts as the default, before the server has
  // agreed. Afterwards the flags decide again, and both 1 and '1' count.
  const isDefault = ({ operatorId, defaultCompanyFlag }: Account) =>
    nextDefault.value ? operatorId === nextDefault.value : Number(defaultCompanyFlag) === 1

  const makeDefault = useCommand({
    catchUp: load,
    async run(step, { operatorId }: Account) {
      nextDefault.value = operatorId
      try {
        await step.send(() => updateDefaultCompany({ operatorId }))
      } finally {
        // Cleared on failure too, so the old default shows again.
        nextDefault.value = undefined
      }
      accounts.value = accounts.value?.map(account => ({
        ...account,
        defaultCompanyFlag: account.operatorId === operatorId ? 1 : 0,
      }))
      toast.success('设置默认企业成功')
    },
  })

  /** Whoever doesn't wait for the next account stays in theirs: what they do meanwhile is meant for that. */
  const hasLeft = () => !page.onTop

  /** False when the user stays in their account, or completes the company's papers. */
  async function enter({ loginId, userBaseId, platformCode }: Account) {
    isEntering.value = true
    try {
      // The two logins answer the opposite way round: a truthy answer of employeeLogin means that
      // the account was not entered, hence the negation.
      const isEntered =
        platformCode === PlatformCode.LOGISTICS
          ? await enterLogisticsCompany(loginId, hasLeft)
          : !(await employeeLogin({ loginId, userBaseId }, hasLeft))
      if (isEntered) forgetPreviousAccount()
      return isEntered
    } finally {
      isEntering.value = false
    }
  }

  const switchTo = once(async (account: Account) => {
    if (!account.loginId) return toast.error('未获取到个人账户信息，请重新登录后重试')
    if (!(await enter(account))) return
    void user.loadUserInfo()
    toast.success('切换公司成功')
    await pause(SUCCESS_SHOWS_FOR)
    // Whoever has left during the 1200 ms is not pulled to the home page.
    if (page.onTop) await switchTab(HOME_PAGE)
  })

  // The first load is not reported as busy, since accounts is still undefined then, and neither is
  // an entry that waits for the user to answer a global message.
  return {
    keyword,
    accounts,
    failure,
    isBusy: computed(
      () => (isEntering.value && !question.message) || (list.isRunning.value && accounts.value !== undefined),
    ),
    load,
    search,
    isCurrent,
    isDefault,
    makeDefault: makeDefault.run,
    switchTo: switchTo.run,
  }
}
