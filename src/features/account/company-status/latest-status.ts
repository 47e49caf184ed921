import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { sharedLoad } from '@/async/shared-load'
import { within } from '@/async/within'
import { tellFailure } from '@/service'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'

const FRESH_FOR = 30_000
const PATIENCE = 10_000

/** How far the current account has come with its papers and its wallet, as the platform last told. */
export const useLatestStatusStore = defineStore(
  'query-latest-status',
  () => {
    const known = ref<{ account: string; model: LatestStatus }>()
    /** Undefined while nothing is known of this account. */
    const queryLatestStatusModel = computed(() =>
      known.value && known.value.account === accountKey() ? known.value.model : undefined,
    )

    /** Numbers the requests: a late answer doesn't replace a newer one. */
    let asked = 0
    let answered = 0

    async function ask() {
      const mine = ++asked
      await useUserStore().loadUserInfo()
      const account = accountKey()
      const { userModel, companyModel } = useUserStore()
      const { model } = await queryLatestStatus({
        userBaseId: userModel?.userBaseId ?? '',
        companyId: companyModel?.companyId || undefined,
      })
      if (!model) throw new Error('The platform told nothing about the account')
      if (mine > answered && account === accountKey()) {
        answered = mine
        known.value = { account, model }
      }
      return model
    }

    // A request that hangs doesn't block its callers.
    const load = sharedLoad('latest-status', () => within(PATIENCE, ask()), {
      owner: accountKey,
      freshFor: FRESH_FOR,
    })

    /**
     * Asks the platform, at most every 30 seconds unless forced. Resolves with its answer, or with undefined when
     * that fails or takes longer than ten seconds. Only who has the user wait for it tells them, with `silent` false.
     * What is known stays, and a late answer still replaces it.
     */
    async function queryLatestStatusInfo(force = false, { silent = true } = {}) {
      try {
        return await load({ force })
      } catch (error) {
        if (!silent) tellFailure(error, { otherwise: '网络异常，请稍后再试' })
        return undefined
      }
    }

    return { known, queryLatestStatusModel, queryLatestStatusInfo }
  },
  { persist: true },
)
