import { computed, shallowRef } from 'vue'
import { queryOrgCondition, querySubCompanies, switchOrg } from '@/api/account/organisations'
import { pause } from '@/async/pause'
import { rowsOf } from '@/service/paging'
import { HOME_PAGE } from '@/configs/routes'
import { once } from '@/async/once'
import { buildOrgTree, isDisabledOrg, type OrgTreeNode } from '@/features/account/organisations/tree'
import { AccountRights } from '@/features/account/rights'
import { onBackPress, switchTab, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'

const TIME_TO_READ = 800

interface Target {
  orgId: string
  orgName: string
}

/** The organisations of the company, and the way into another one. */
export function useOrganisationSwitch() {
  const user = useUserStore()
  const page = usePage()
  const chosen = shallowRef<OrgTreeNode>()
  const currentId = computed(() => user.currentOrgModel?.orgId ?? '')

  async function load() {
    const { model } = user.isAdmin
      ? await querySubCompanies({ belongCompanyId: user.companyModel?.companyId })
      : await queryOrgCondition({ funcId: AccountRights.switchOrganisation.id })
    return buildOrgTree(rowsOf(model))
  }

  async function switchTo(organisation: Target, refusalText: string) {
    try {
      await switchOrg(organisation, { refusalText })
    } catch (failure) {
      // Perhaps only the answer was lost.
      await user.reloadUser()
      if (currentId.value !== organisation.orgId) throw failure
      return
    }
    // From now on the platform answers for that organisation, even if it can't tell more of the user just now.
    user.acceptUser({ ...user.userInfoModel, currentOrg: organisation })
    void user.reloadUser()
  }

  /** Runs until the page has left. */
  const move = once(async (organisation: Target, done: string, failed: string) => {
    await switchTo(organisation, failed)
    toast.success(done)
    await pause(TIME_TO_READ)
    if (page.onTop) await switchTab(HOME_PAGE)
  })

  onBackPress(() => move.isRunning.value)

  async function enter() {
    const org = chosen.value
    if (!org) return
    if (isDisabledOrg(org)) return toast.error('该组织已停用，无法切换')
    // An empty id would lead to the whole company.
    if (!org.bizId) return toast.error('缺少组织id，无法切换')
    if (org.bizId === currentId.value) return toast.success('当前已在该组织下')
    await move.run(
      { orgId: org.bizId, orgName: org.orgName || org.orgShortName || '' },
      '切换组织成功',
      '切换组织失败',
    )
  }

  /** An administrator returns to the whole company. */
  async function goBackToOwn() {
    const own = user.belongOrgModel
    if ((own?.orgId ?? '') === currentId.value) return toast.success('当前已是自己账号')
    const { orgId = '', orgName = '' } = (!user.isAdmin && own) || {}
    await move.run({ orgId, orgName }, '已切回自己账号', '切回自己账号失败')
  }

  return {
    chosen,
    currentId,
    isAtCompany: computed(() => user.isAdmin && !currentId.value),
    isMoving: move.isRunning,
    load,
    enter,
    goBackToOwn,
  }
}
