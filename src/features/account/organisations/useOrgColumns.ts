import { computed, ref, shallowRef } from 'vue'
import type { OrganisationNode } from '@/api/account/organisations'
import { latest } from '@/async/latest'
import { buildOrgTree, isDisabledOrg, normalizeOrgKey, shownOrgName, type OrgTreeNode } from './tree'
import { listPermittedOrgs } from './permitted'
import { toast } from '@/kit/toast'

const collator = new Intl.Collator('zh-Hans-CN')
const sorted = (orgs: OrgTreeNode[]) =>
  [...orgs].sort((a, b) => collator.compare(shownOrgName(a), shownOrgName(b)))

/** Organisations in columns: each shows what lies below the one that is chosen in the column before. */
export function useOrgColumns({ funcId, refuseDisabled }: { funcId?: string; refuseDisabled?: boolean }) {
  const roots = shallowRef<OrgTreeNode[]>([])
  const path = shallowRef<OrgTreeNode[]>([])
  const hasFailed = ref(false)

  const columns = computed(() =>
    [roots.value, ...path.value.map(({ children }) => children)].filter(orgs => orgs.length).map(sorted),
  )
  const selected = computed(() => path.value.at(-1))

  const loading = latest((orgShortName: string) => listPermittedOrgs({ funcId, orgShortName }), show)

  function show(rows: OrganisationNode[]) {
    roots.value = buildOrgTree(rows.filter(({ bizId }) => normalizeOrgKey(bizId)))
    path.value = []
  }

  async function load(keyword = '') {
    hasFailed.value = false
    try {
      await loading.run(keyword)
    } catch (error) {
      console.error('[organisations]', error)
      show([])
      hasFailed.value = true
    }
  }

  /** The one that is selected is let go of. */
  function choose(org: OrgTreeNode, column: number) {
    if (refuseDisabled && isDisabledOrg(org)) return toast.show('该组织已停用')
    path.value = org === selected.value ? path.value.slice(0, -1) : [...path.value.slice(0, column), org]
  }

  return { columns, selected, hasFailed, isLoading: loading.isRunning, load, choose }
}
