/*
 * Joins the reward amounts, the two lists and the three commands of one page. A claim checks the
 * amount, then the wallet, then sends the request, and may leave for a face check; when the page
 * shows again, tellFaceResult picks up the stored result and reports it. Claiming and telling
 * share catchUp, which refreshes the overview together with the list, since both change the
 * amounts. Switching the tab swaps the loader and starts the list over.
 */
import { computed, ref, watch } from 'vue'
import { getRewardOverview } from '@/api/marketing/rewards'
import { pause } from '@/async/pause'
import { CashierPageCode } from '@/features/h5/cashier'
import { useRecruitPersonalTokenStore } from '@/features/platform/recruit-token-store'
import { useCommand } from '@/hooks/command/useCommand'
import { onReturn } from '@/hooks/on-return'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { usePagedList } from '@/hooks/usePagedList'
import { onShow, onUnload } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { globalTracker } from '@/utils/track'
import { CLAIM_FAILED, startRewardClaim } from './claim'
import { LISTS, rewardOwner } from './entries'
import { takeFaceResult } from './face-result'
import { demandPersonalWallet, openPersonalCashier } from './personal-wallet'

const PASSED = '人脸识别成功，申领审核成功后立即到账'
const NOT_PASSED = '人脸识别失败，该笔金额已退回到可领取账户，可再次申领'
/**
 * Serves both as the toast's duration and as the pause after it, so the next dialog doesn't cover
 * the text too early.
 */
const READING_TIME = 2000

/** What the user has earned in all campaigns, and the way of that money to their wallet. */
export function useRewards() {
  const overview = useLoaded(async () => (await getRewardOverview(rewardOwner())).model ?? {})
  const tab = ref(0)
  // The tab is used as an index, so the value of each entry in LISTS must equal its position.
  const shown = computed(() => LISTS[tab.value]!)
  const list = usePagedList({ pageSize: 20, load: (pageNo, pageSize) => shown.value.load(pageNo, pageSize) })
  const catchUp = () => refreshParts([overview], [list])

  const claim = useCommand({
    catchUp,
    failureText: CLAIM_FAILED,
    async run(step) {
      globalTracker.track('receive_click')
      // Amounts that haven't loaded give NaN, which is not above 0, so they end here just like
      // '0.00'.
      if (!(Number(overview.data.value?.availableAmount) > 0)) return toast.show('无可领取奖励')
      toast.show('现金领取需要审核，审核通过后将发放至您的钱包账户', { duration: READING_TIME })
      await step.wait(pause(READING_TIME))
      await demandPersonalWallet(step)
      await startRewardClaim(step)
    },
  })

  const openWallet = useCommand({
    async run(step) {
      await demandPersonalWallet(step)
      await openPersonalCashier(CashierPageCode.OPEN_WALLET, '我的钱包')
    },
  })

  const tellFaceResult = useCommand({
    catchUp,
    async run(step) {
      // Reading the result also removes it, so an ordinary showing of the page finds undefined and
      // stays silent.
      const result = takeFaceResult(step.isOnPage)
      if (!result) return
      const { hasPassed } = await step.wait(result, { busy: '认证结果查询中...' })
      toast.show(hasPassed ? PASSED : NOT_PASSED, { duration: 3000 })
      await step.done()
    },
  })

  watch(shown, ({ event }) => {
    globalTracker.track(event)
    void list.startOver()
  })
  onShow(() => {
    globalTracker.track('reward_details_view')
    void useUserStore().loadUserInfo(true)
    void tellFaceResult.run()
  })
  onReturn(overview.refresh)
  // The personal tokens serve this visit only and are dropped with the page.
  onUnload(() => useRecruitPersonalTokenStore().clearAll())

  return {
    overview,
    tab,
    shown,
    /** Pulling the list down loads the amounts, too. */
    list: { ...list, reload: () => refreshParts([{ refresh: list.reload }], [overview]) },
    claim,
    openWallet,
  }
}
