/*
 * Loads a campaign as three parts, the activity, the user's summary and their invitation, beside a
 * paged list of the invited. The summary yields the activity's id, and a change of that id loads
 * the invitation anew; a change of the tab's status restarts the list. The id handed out prefers
 * that of the link, while the invitation is loaded for the summary's. The material lays the filled
 * fields of the invitation over those of the activity.
 */
import { computed, ref, watch } from 'vue'
import {
  getInvite,
  getInviteCodeDetail,
  getInviteDetail,
  queryInviteRecords,
  queryValidActivity,
  RECRUIT_ACTIVITY_TYPE,
  SHIPPER_CROWD,
} from '@/api/marketing/invitations'
import { orNothing } from '@/async/or-nothing'
import { HOME_PAGE } from '@/configs/routes'
import { onReturn } from '@/hooks/on-return'
import { useLoaded } from '@/hooks/useLoaded'
import { usePagedList } from '@/hooks/usePagedList'
import { reLaunch, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { listPageOf } from '@/service/paging'
import { useUserStore } from '@/store/user'
import { filledOf } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { InviteStatus } from './progress'

/** What the link that has opened the campaign says. */
export interface CampaignEntry {
  activityId?: string
  identifyCode?: string
  isSharingBarred: boolean
}

const SHIPPER = 10
const crowd = { activityBelongCrowd: SHIPPER_CROWD }

async function loadInvitation(activityId: string) {
  const { isPersonalAccount, userModel, memberModel, companyModel } = useUserStore()
  // Without an id, or with neither a company nor a personal account to invite as, no request is
  // made and the invitation stays empty.
  if (!activityId || !(companyModel?.companyId || isPersonalAccount)) return undefined
  const userBaseId = userModel?.userBaseId ?? ''
  // A personal account is named by `psnUserBaseId` and an employee by `empUserBaseId`; the other
  // one is sent empty.
  const { model } = await getInvite({
    activityId,
    appId: '',
    inviterId: companyModel?.companyId ?? '',
    inviterName: asText(
      isPersonalAccount ? memberModel?.realName || userModel?.userName : companyModel?.companyName,
    ),
    inviterUserType: SHIPPER,
    psnUserBaseId: isPersonalAccount ? userBaseId : '',
    empUserBaseId: isPersonalAccount ? '' : userBaseId,
  })
  return model
}

/** The campaign, how far the user has come in it, and whom they have invited. */
export function useCampaign(entry: CampaignEntry) {
  const page = usePage()
  const user = useUserStore()

  const activity = useLoaded(async () => {
    const { model } = await queryValidActivity({ ...crowd, activityType: RECRUIT_ACTIVITY_TYPE })
    // A late answer must not pull the user off a page opened since, so only the page on top
    // leaves. The toast waits until the home page has been launched.
    if (!model && page.onTop) void reLaunch(HOME_PAGE).then(() => toast.show('当前活动已停止'))
    return model
  })
  const summary = useLoaded(async () => {
    const { model } = await getInviteDetail({ ...crowd, employeeId: user.userModel?.userBaseId ?? '' })
    return model
  })
  const summarisedId = computed(() => asText(summary.data.value?.activityId))
  const invitation = useLoaded(() => loadInvitation(summarisedId.value))

  const status = ref<number>(InviteStatus.RUNNING)
  const records = usePagedList({
    pageSize: 200,
    // Reads the status at each load, so a restarted list asks for the tab that is open then.
    load: (pageNo, pageSize) =>
      queryInviteRecords({ ...crowd, taskStatus: status.value, pageNo, pageSize }).then(listPageOf),
  })

  async function warnOfOwnCode() {
    const { identifyCode } = entry
    if (!identifyCode) return
    // The warning is a courtesy: if the lookup fails, there is no owner to compare and the page
    // goes on.
    const owner = await orNothing(getInviteCodeDetail({ identifyCode }), '[recruit] 邀请码查询失败:')
    if (page.onTop && isSameCode(owner?.model, user.companyModel?.companyId))
      toast.show('亲，不可以邀请自己哦!')
  }

  // Everything reloads side by side, and the list comes first so that its result can be returned.
  // If the summary brings another id, the watcher below loads the invitation once more.
  async function reload() {
    const parts = [activity, summary, invitation].map(part => part.refresh())
    const [hasRows] = await Promise.all([records.reload(), ...parts, warnOfOwnCode()])
    return hasRows
  }

  function startOver() {
    // Fetches the summary only where it is missing, so changing tabs doesn't ask for it again and
    // again.
    if (!summary.data.value) void summary.refresh()
    return records.startOver()
  }

  void warnOfOwnCode()
  watch(summarisedId, invitation.refresh)
  watch(status, startOver)
  // The counts may have moved while the user was on another page.
  onReturn(summary.refresh)

  return {
    activity,
    summary,
    invitation,
    status,
    /** Pulling the list down loads the whole page, and its "重试" also brings the counts that didn't come. */
    records: { ...records, reload, startOver },
    activityId: computed(() => entry.activityId || summarisedId.value),
    material: computed(() => ({
      ...activity.data.value?.unActivityExtInfo,
      ...filledOf(invitation.data.value ?? {}),
    })),
  }
}

export type Campaign = ReturnType<typeof useCampaign>
