/*
 * Turns two paged answers of the rewards API, what was earned and what was claimed, into rows of
 * one shape, so that one list can show either. Each entry of LISTS joins a request to its row
 * mapper through pagesOf, which adds the owner from the user store and calls the API. On the way a
 * status code becomes a word and a tone, and an amount becomes text without a unit.
 */
import { getClaimFlow, getRewardFlow, type ClaimRecord, type RewardEntry } from '@/api/marketing/rewards'
import { codes } from '@/configs/codes'
import { useUserStore } from '@/store/user'
import { yuan } from '@/utils/figures'
import { isSameCode } from '@/utils/text'

const RewardFlowStatus = codes({
  PENDING: [1, '待领取', 'brand'],
  PROCESSING: [2, '领取中', 'link'],
  WITHDRAWN: [3, '已领取', 'success'],
  RETURNED: [4, '已返还'],
  FAILED: [5, '已作废'],
})

const ClaimRecordStatus = codes({
  WITHDRAWN: [1, '已发放', 'success'],
  PROCESSING: [2, '审核中', 'link'],
  FAILED: [3, '申领失败', 'danger'],
})

const BARE = { unit: '' }

/**
 * A status for which the set has no word is shown as the usual one, so a row is not left without a
 * tag: a reward then reads as PENDING, a claim as PROCESSING.
 */
function tagOf(set: typeof RewardFlowStatus | typeof ClaimRecordStatus, status: unknown, usual: number) {
  const code = set.wordOf(status) ? status : usual
  return { word: set.wordOf(code), tone: set.toneOf(code) }
}

const rewardRow = ({ activityTitle, rewardTime, rewardAmount, claimStatus }: RewardEntry) => ({
  title: activityTitle,
  time: rewardTime,
  amount: `+${yuan(rewardAmount, BARE)}`,
  tag: tagOf(RewardFlowStatus, claimStatus, RewardFlowStatus.PENDING),
  failReason: '',
})

/**
 * A reason that comes with a status other than FAILED is dropped, so it can't stand beside a claim
 * that is still under way.
 */
const claimRow = ({ activityTitle, claimTime, claimAmount, claimStatus, failReason = '' }: ClaimRecord) => ({
  title: activityTitle,
  time: claimTime,
  amount: yuan(claimAmount, BARE),
  tag: tagOf(ClaimRecordStatus, claimStatus, ClaimRecordStatus.PROCESSING),
  failReason: isSameCode(claimStatus, ClaimRecordStatus.FAILED) ? failReason : '',
})

type EntryRow = ReturnType<typeof rewardRow>

export function rewardOwner() {
  const { companyModel, tokenInfoModel } = useUserStore()
  return { enterpriseId: companyModel?.companyId ?? '', employeeId: tokenInfoModel?.operatorId ?? '' }
}

const pagesOf =
  <Entry>(
    ask: (page: Parameters<typeof getRewardFlow>[0]) => Promise<{ model?: Entry[] | null; total?: number }>,
    rowOf: (entry: Entry) => EntryRow,
  ) =>
  async (pageNo: number, pageSize: number) => {
    // The owner is read for each page, not once for the list, so a change of company counts from
    // the next request on.
    const { model, total } = await ask({
      ...rewardOwner(),
      pageNo: String(pageNo),
      pageSize: String(pageSize),
    })
    return { list: (model ?? []).map(rowOf), total }
  }

export const LISTS = [
  {
    value: 0,
    label: '奖励流水',
    emptyText: '暂无奖励流水',
    event: 'reward_transaction_click',
    load: pagesOf(getRewardFlow, rewardRow),
  },
  {
    value: 1,
    label: '申领记录',
    emptyText: '暂无领取记录',
    event: 'receive_record_click',
    load: pagesOf(getClaimFlow, claimRow),
  },
]
