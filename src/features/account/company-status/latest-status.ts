import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { sharedLoad } from '@/async/shared-load'
import { showToast } from '@/kit/feedback'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'

const FRESH_FOR = 30_000
const PATIENCE = 10_000
const NO_ANSWER = '网络异常，请稍后再试'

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
      await useUserStore().saveUserInfo()
      const account = accountKey()
      const { userModel, companyModel } = useUserStore()
      const { model } = await queryLatestStatus({
        userBaseId: userModel?.userBaseId ?? '',
        companyId: companyModel?.companyId || undefined,
      })
      if (!model) {
        showToast(NO_ANSWER)
        throw new Error('The platform told nothing about the account')
      }
      if (mine > answered && account === accountKey()) {
        answered = mine
        known.value = { account, model }
      }
      return model
    }

    /** A request that hangs holds up nobody who asks after it. */
    async function askInTime() {
      let clock: ReturnType<typeof setTimeout> | undefined
      const tooLong = new Promise<never>((_, reject) => {
        clock = setTimeout(() => {
          showToast(NO_ANSWER)
          reject(new Error('The platform takes too long'))
        }, PATIENCE)
      })
      return Promise.race([ask(), tooLong]).finally(() => clearTimeout(clock))
    }

    const load = sharedLoad('latest-status', askInTime, { owner: accountKey, freshFor: FRESH_FOR })

    /**
     * Asks the platform, at most every 30 seconds unless forced. Resolves with its answer, or with undefined when
     * that fails or takes longer than ten seconds, which the user has then been told. What is known stays, and a late
     * answer still replaces it.
     */
    const queryLatestStatusInfo = (force = false): Promise<LatestStatus | undefined> =>
      load({ force }).catch((error: unknown) => {
        console.error('[latest-status]', error)
        return undefined
      })

    return { known, queryLatestStatusModel, queryLatestStatusInfo }
  },
  { persist: true },
)
