import { computed, ref, watch } from 'vue'
import type { LatestStatus } from '@/api/account/account-status'
import { latest } from '@/async/latest'
import { PROFILE_PAGE } from '@/configs/routes'
import { navigateTo, topPage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { CertificationStep } from '../papers'
import { isCertificationPage } from './certification-pages'
import { describeLapse, lapseText, renewOrLeave } from './lapse'
import { useLatestStatusStore } from './latest-status'
import { useUserStore } from '@/store/user'

const check = latest(() => useLatestStatusStore().queryLatestStatusInfo(true), explain)

/** Renewals under way: from the dialog until its form has opened, which may take seconds. */
const renewals = ref(0)

/** While true, no other dialog may open: the check may be about to show its own. */
export const isCheckingQualification = computed(() => check.isRunning.value || renewals.value > 0)

/** Each time a page shows: a company whose business licence has expired can only go and renew it. */
export function useQualificationCheck() {
  watch(
    () => (topPage.value?.shown ? topPage.value : undefined),
    page => {
      check.forget()
      if (page && !isCertificationPage(page) && useUserStore().userModel) void check.run()
    },
    { flush: 'sync', immediate: true },
  )
}

async function explain(status: LatestStatus | undefined) {
  // A failed check bars nobody, and the page tells of the network where it matters.
  if (!status) return
  const state = describeLapse(status, CertificationStep.LICENCE)
  if (!state) return
  renewals.value++
  await leadToRenewal(state).finally(() => renewals.value--)
}

async function leadToRenewal(state: string) {
  const isGoing = await useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: lapseText('企业营业资质', state),
    confirmButtonText: '去更新',
    showCancelButton: false,
    passBack: true,
  })
  if (!isGoing) return
  // There the user can change to another company, and no check bars it.
  await renewOrLeave(CertificationStep.LICENCE, () => navigateTo(PROFILE_PAGE)).catch((error: unknown) =>
    console.error('[qualification]', error),
  )
}
