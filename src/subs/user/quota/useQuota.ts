/*
 * Loads the quota account of one organisation and lets the user switch to another or go on to its
 * frozen amounts. All of it hangs on `chosen`: while that is empty, the loader runs `init` and the
 * id comes from the tree's state; once it is set, the loader selects that node and the id follows
 * it. That is why switchOrganisation stores the choice before it starts the account over.
 */
import { computed, shallowRef } from 'vue'
import { once } from '@/async/once'
import { guardCertification } from '@/features/account/guards'
import type { OrgTreeNode } from '@/features/account/organisations/tree'
import { switchPlatform } from '@/features/h5/platform-site'
import { PlatformPageRights } from '@/features/h5/rights'
import {
  quotaOrgChooser,
  useOrgAccountTree,
} from '@/features/payments/organisation-accounts/useOrgAccountTree'
import { quotaOrgPage } from '@/features/payments/pages'
import { useLoaded } from '@/hooks/useLoaded'
import { demand } from '@/store/rights'

const FROZEN_AMOUNTS_PAGE = 73

/** The quota of the topmost organisation, until the user chooses another. */
export function useQuota() {
  const { state, init, selectNode } = useOrgAccountTree()
  const chosen = shallowRef<OrgTreeNode>()
  const orgId = () => chosen.value?.bizId ?? state.value.orgId

  const account = useLoaded(async () => {
    await (chosen.value ? selectNode(chosen.value) : init())
    return state.value
  })

  // While its account loads or fails to, the page still tells whose it is.
  const orgName = computed(
    () => account.data.value?.orgName ?? chosen.value?.orgName ?? chosen.value?.orgShortName,
  )

  async function switchOrganisation() {
    const org = await quotaOrgChooser.ask(quotaOrgPage.address({ orgId: orgId() }))
    // Leaving the chooser without an answer keeps the present organisation and its loaded account.
    if (!org) return
    chosen.value = org
    await account.startOver()
  }

  const { run: openFrozen } = once(async () => {
    await demand(PlatformPageRights[FROZEN_AMOUNTS_PAGE])
    if (
      !(await guardCertification(undefined, {
        needCompanyAuth: true,
        needRealName: false,
        needRoadPermit: false,
      }))
    )
      return
    // The JSON holds quotes and braces, so it is encoded before it travels as a parameter. The id
    // is read at this moment and thus follows the latest choice.
    const tmpParams = encodeURIComponent(JSON.stringify({ orgId: orgId(), type: 2 }))
    await switchPlatform({ pathName: FROZEN_AMOUNTS_PAGE, tmpParams })
  })

  return { account, orgName, switchOrganisation, openFrozen }
}
