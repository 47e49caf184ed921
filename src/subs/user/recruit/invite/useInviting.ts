/*
 * Hands the user's invitation on by poster, share sheet or the platform's share menu, and opens
 * its rewards. The poster and card buttons run one command, which tracks the tap, makes sure of
 * the campaign, checks the user and obtains the code before it calls the given way to hand on. One
 * drawn poster serves both the sheet and the picture of a shared card. It is redrawn when the code
 * or its artwork changes.
 */
import { computed, onScopeDispose, ref, shallowRef, watch } from 'vue'
import { UserRoleType } from '@/configs/business-enums'
import { picture, type Picture } from '@/features/goods/share/picture'
import { rewardDetailPage } from '@/features/marketing/campaigns/pages'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { sharePage } from '@/kit/abilities/share'
import { NotAvailable } from '@/kit/not-available'
import { onShareAppMessage, onShareTimeline } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { toQueryString } from '@/service/query-string'
import { useUserStore } from '@/store/user'
import { globalTracker, trackEvent } from '@/utils/track'
import { FACE_CHECK_UNAVAILABLE } from '../face-check'
import { transitPage } from '../pages'
import { drawInvitation } from './poster'
import type { Campaign, CampaignEntry } from './useCampaign'
import { useQualification } from './useQualification'

const NOT_LOADED = '活动信息未加载，请稍后再试'

/** The ways to hand the user's invitation on, and to what it has earned them. */
export function useInviting(campaign: Campaign, { isSharingBarred }: CampaignEntry) {
  const { activity, summary, invitation, material, activityId } = campaign
  const code = computed(() => invitation.data.value?.identifyCode)
  // A function, so that each event takes the id known at that moment; it may still be empty.
  const trackedId = () => activityId.value || activity.data.value?.id || ''
  const checkShareQualification = useQualification()

  const poster = shallowRef<Picture>()
  const isPosterOpen = ref(false)

  // Drawn ahead, so that the sheet opens on a finished poster.
  watch([code, () => material.value.shareImage], ([identifyCode, shareImage]) => {
    // The old picture is released before its reference is lost. Without a code there is no poster.
    poster.value?.release()
    poster.value = identifyCode ? picture(() => drawInvitation(identifyCode, shareImage)) : undefined
    void poster.value?.draw()
  })
  // The watcher releases just the pictures it replaces, so the last one is released with the
  // scope.
  onScopeDispose(() => poster.value?.release())

  function openPoster() {
    void poster.value?.draw()
    isPosterOpen.value = true
  }

  // Falls back to the poster where sharing isn't possible. An error that speaks of an abort means
  // the user closed the sheet, and passes in silence.
  async function shareCard() {
    try {
      await sharePage('chat')
    } catch (error) {
      // The poster carries the invitation where the phone has no share sheet, or opens it only soon after a tap.
      if (error instanceof NotAvailable || /NotAllowed/.test(String(error))) openPoster()
      else if (!/abort/i.test(String(error))) toast.error('分享失败，请稍后重试')
    }
  }

  async function demandCampaign(step: Step) {
    if (isSharingBarred) stopWith('当前不可分享')
    // The id may come from the link, so it can be there even if this refresh brings no summary.
    // Hence the next line tests the id and not the summary.
    if (!summary.data.value) await step.wait(summary.refresh())
    if (!activityId.value) stopWith(NOT_LOADED)
  }

  const invite = useCommand({
    failureText: FACE_CHECK_UNAVAILABLE,
    async run(step, event: string, handOn: () => unknown) {
      const activity_name = activity.data.value?.activityName ?? ''
      // Tracked before any check, so attempts that are stopped below count too.
      globalTracker.track(event, { activity_id: trackedId(), activity_name })
      await demandCampaign(step)
      await step.ask(checkShareQualification(step, activityId.value))
      // Without the code nobody could be rewarded for it.
      if (!code.value) await step.wait(invitation.refresh(), { busy: '加载中...' })
      // The refresh can end without a code, so it is tested again before anything is handed on.
      if (!code.value) stopWith(NOT_LOADED)
      await handOn()
    },
  })

  const openRewards = useCommand({
    async run(step) {
      await demandCampaign(step)
      // demandCampaign is content with the link's id, but the rewards ask for an activity in the
      // user's own summary.
      if (!summary.data.value?.activityId) stopWith(NOT_LOADED)
      await rewardDetailPage.open({ from: 'recruit' })
    },
  })

  const card = () => ({
    title: material.value.appletShareDesc || '邀请好友参与活动',
    imageUrl: (isPosterOpen.value && poster.value?.path) || material.value.appletShareImage,
  })
  // Both callbacks build the card when the user shares, and so take the latest code. A chat card
  // opens a full path, while the timeline accepts just a query.
  onShareAppMessage(() => ({ ...card(), path: transitPage.address({ identifyCode: code.value }) }))
  onShareTimeline(() => ({ ...card(), query: toQueryString({ identifyCode: code.value }) }))

  return {
    poster,
    isPosterOpen,
    showCode: () => invite.run('recruit_scan', openPoster),
    shareFromBar: () => invite.run('recruit_wcinvite', shareCard),
    shareFromList: () => invite.run('recruit_record_wcinvite', shareCard),
    openRewards: () => openRewards.run(),
    trackWecomEntry: () =>
      trackEvent('qhnhz_campaign_landing_wecom_entry_click', {
        activity_id: trackedId(),
        user_id: useUserStore().userModel?.userBaseId ?? '',
        user_type: UserRoleType.CARGO_OWNER,
        source: 'app',
      }),
  }
}
