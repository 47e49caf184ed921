import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { queryLatestStatus, type LatestStatus } from '@/api/account/account-status'
import { sharedLoad } from '@/async/shared-load'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'

const FRESH_FOR = 30_000
const PATIENCE = 10_000

/** A failure that the request client hasn't told the user of. */
class Untold extends Error {}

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
    /** How many of those who wait want to hear of a failure. */
    let listeners = 0

    async function ask() {
      const mine = ++asked
      await useUserStore().loadUserInfo()
      const account = accountKey()
      const { userModel, companyModel } = useUserStore()
      const isQuiet = !listeners
      const { model } = await queryLatestStatus(
        { userBaseId: userModel?.userBaseId ?? '', companyId: companyModel?.companyId || undefined },
        { tells: isQuiet ? 'alarms' : undefined },
      ).catch((cause: unknown) => {
        throw isQuiet ? new Untold('The request failed', { cause }) : cause
      })
      if (!model) throw new Untold('The platform told nothing about the account')
      if (mine > answered && account === accountKey()) {
        answered = mine
        known.value = { account, model }
      }
      return model
    }

    /** Waits no longer than `PATIENCE`, so that a request that hangs doesn't block its callers. */
    async function askInTime() {
      let clock: ReturnType<typeof setTimeout> | undefined
      const tooLong = new Promise<never>((_, reject) => {
        clock = setTimeout(() => reject(new Untold('The platform takes too long')), PATIENCE)
      })
      return Promise.race([ask(), tooLong]).finally(() => clearTimeout(clock))
    }

    const load = sharedLoad('latest-status', askInTime, { owner: accountKey, freshFor: FRESH_FOR })

    /**
     * Asks the platform, at most every 30 seconds unless forced. Resolves with its answer, or with undefined when
     * that fails or takes longer than ten seconds, which the user has then been told, unless `silent`. What is known
     * stays, and a late answer still replaces it.
     */
    async function queryLatestStatusInfo(force = false, { silent = false } = {}) {
      if (!silent) listeners++
      try {
        return await load({ force })
      } catch (error) {
        console.error('[latest-status]', error)
        if (!silent && error instanceof Untold) toast.show('网络异常，请稍后再试')
        return undefined
      } finally {
        if (!silent) listeners--
      }
    }

    return { known, queryLatestStatusModel, queryLatestStatusInfo }
  },
  { persist: true },
)
