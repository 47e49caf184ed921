/*
 * Works out from three stores which hints are due, leaves out those the user has closed, and gives
 * the one whose turn it is. `due` holds the candidates in a fixed order and `turn` is an index
 * into it.
 */
import { computed, ref, watch } from 'vue'
import type { LatestStatus } from '@/api/account/account-status'
import { CertificationStatus, RealNameStatus } from '@/configs/business-enums'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { isInReview, PAPERS } from '@/features/account/papers'
import { onShow } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { useVerificationStatusStore } from '@/store/verification-status'

/** In ms. */
const TURN = 5000

/**
 * One paper that is in any state but uncertified is enough for false, and so is a status that
 * hasn't been loaded.
 */
const hasOnlyRealName = (status?: LatestStatus) =>
  status?.latestRealNameStatus === RealNameStatus.AUTH_SUCCESS &&
  Object.values(PAPERS).every(paper => status[paper.status] === CertificationStatus.UNCERTIFIED)

/** Which hint shows: to certify a company, or to wait for an audit. When both apply they take turns. */
export function useCertificationTips() {
  const user = useUserStore()
  const status = useLatestStatusStore()
  const steps = useVerificationStatusStore()

  const isClosed = ref({ company: false, review: false })
  // Coming back to the page reopens the company hint only; a closed review hint stays closed.
  onShow(() => (isClosed.value.company = false))

  const applies = {
    company: () => hasOnlyRealName(status.queryLatestStatusModel),
    review: () =>
      user.userModel?.realNameStatus === RealNameStatus.AUDITING ||
      steps.certificationSteps.some(step => isInReview(step.aptitudeStatus)),
  }
  const due = computed(() =>
    (['company', 'review'] as const).filter(tip => !isClosed.value[tip] && applies[tip]()),
  )

  const turn = ref(0)
  watch(
    () => due.value.length,
    (count, _before, onCleanup) => {
      // Back to the first, so that the index can't stay beyond a list that has shrunk from two to
      // one.
      turn.value = 0
      if (count < 2) return
      // With two due, `turn` runs 0, 1, 0, and so on.
      const timer = setInterval(() => (turn.value = (turn.value + 1) % count), TURN)
      onCleanup(() => clearInterval(timer))
    },
    { immediate: true },
  )

  // `tip` is undefined while nothing is due.
  return { tip: computed(() => due.value[turn.value]), isClosed }
}
