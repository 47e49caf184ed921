/*
 * Derives which home to show from two facts: the shipment versions the user has rights for and
 * whether the white list has them. `recall` fills `access` from the record whenever the account
 * key changes, and `refresh` asks again and writes the answer to `access`, the record and the
 * stored version. The exposed values are computed from `access`, so they follow both paths.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef, watch } from 'vue'
import { latest } from '@/async/latest'
import {
  getStoredShipmentVersion,
  setStoredShipmentVersion,
  type ShipmentVersion,
} from '@/features/shipment/navigation/version'
import { refreshWhiteList } from '@/features/shipment/navigation/white-list'
import { ShipmentRights } from '@/features/shipment/rights'
import { accountKey } from '@/store/account-key'
import { companyRecord } from '@/store/account-record'
import { loadRights, may } from '@/store/rights'
import { useUserStore } from '@/store/user'

type HomeKind = 'new' | 'classic' | 'simple'

interface Access {
  /** Those that the user has the right for. */
  versions: ShipmentVersion[]
  isWhiteListed: boolean
}

const VERSION_RIGHTS = {
  simple: ShipmentRights.simpleEdition,
  professional: ShipmentRights.professionalEdition,
}
const NO_ACCESS: Access = { versions: [], isWhiteListed: false }

/** With it the home that an account had last time shows at once. */
const remembered = companyRecord<Access>('home-access-')

/**
 * The stored choice counts only when there are several versions; a single one wins over it. With
 * ['simple'] and a stored 'professional' the result is 'simple'; with none it is 'professional'.
 */
const decideVersion = (versions: ShipmentVersion[], stored?: ShipmentVersion): ShipmentVersion =>
  (versions.length > 1 ? stored : versions[0]) ?? 'professional'

async function askAccess(): Promise<Access> {
  const [rights, isWhiteListed] = await Promise.all([
    loadRights({ force: true }).catch(() => undefined),
    refreshWhiteList(),
  ])
  const all = Object.keys(VERSION_RIGHTS) as ShipmentVersion[]
  // When the rights can't be loaded, the remembered versions stand in, so a failed request doesn't
  // take a version away.
  const versions = rights
    ? all.filter(name => may(VERSION_RIGHTS[name], rights))
    : remembered.read()?.versions
  return { versions: versions ?? [], isWhiteListed }
}

/** Which of the three homes the user gets. */
export const useHomeChoice = defineStore('home-choice', () => {
  const user = useUserStore()
  /** Undefined while an account is asked about for the first time. */
  const access = shallowRef<Access>()
  const versions = computed(() => access.value?.versions ?? [])
  const version = computed(() => decideVersion(versions.value, getStoredShipmentVersion()))

  const asking = latest(askAccess, answer => {
    access.value = answer
    remembered.write(answer)
    // Needs `access` set first, because `version` is computed from it. An answer without versions
    // leaves the stored choice alone.
    if (answer.versions.length) setStoredShipmentVersion(version.value)
  })

  function recall() {
    asking.forget()
    // A missing company counts only once the user model is there. NO_ACCESS leads to the 'classic'
    // home, not to an undefined one.
    const isWithoutCompany = !accountKey() || (user.userModel && !user.companyModel?.companyId)
    access.value = isWithoutCompany ? NO_ACCESS : remembered.read()
  }
  // Sync, so that nothing reads the former account's access under the new key.
  watch(accountKey, recall, { immediate: true, flush: 'sync' })

  return {
    versions,
    version,
    home: computed((): HomeKind | undefined => {
      // `version` falls back to 'professional' even before an answer, so it can't tell that one is
      // pending.
      if (!access.value) return undefined
      if (version.value === 'simple') return 'simple'
      return access.value.isWhiteListed ? 'new' : 'classic'
    }),
    refresh: async () => void (accountKey() && (await asking.run())),
  }
})
