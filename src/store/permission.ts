import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { getUserResourceList, type PermissionItem } from '@/api/account/permissions'
import { sharedLoad } from '@/async/shared-load'
import { ServiceFailure } from '@/service'
import { accountKey } from './account-key'
import { ownCompanyId } from './own-company'

const RUN = Infinity

/** Undefined for what is no list. */
export const checkedPermissions = (model: unknown): PermissionItem[] | undefined =>
  Array.isArray(model) ? model.filter(Boolean) : undefined

/** The functions that the user may use in the current company. */
export const usePermissionStore = defineStore('permission', () => {
  const permissionList = shallowRef<PermissionItem[]>([])
  /** A load has succeeded since the last clear. */
  const isSynced = ref(false)
  const isLoading = ref(false)

  const load = sharedLoad(
    'permissions',
    async () => {
      const companyId = ownCompanyId()
      const list = checkedPermissions((await getUserResourceList({ companyId })).model ?? [])
      if (!list) throw new ServiceFailure('refused', '网络异常，请稍后再试')
      return list
    },
    { owner: accountKey, freshFor: RUN },
  )

  /** Rejects when the list can't be had: that isn't the same as having no permission. */
  async function fetchPermissionList(force = false) {
    isLoading.value = true
    try {
      // A company without any permission is asked about again each time.
      permissionList.value = await load({ force: force || permissionList.value.length === 0 })
      isSynced.value = true
      return permissionList.value
    } finally {
      isLoading.value = false
    }
  }

  function clearPermissionCache() {
    permissionList.value = []
    isSynced.value = false
    load.forget()
  }

  /** What is known holds until the next fetch, which asks anew. */
  const markAsOld = load.forget

  return { permissionList, isSynced, isLoading, fetchPermissionList, markAsOld, clearPermissionCache }
})
