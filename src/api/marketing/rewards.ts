import { post } from '@/service'
import { MARKETING } from './invitations'

/** Whose rewards: the company, and the operator in it. */
interface RewardContext {
  enterpriseId: string
  employeeId: string
}

type RewardPage = RewardContext & { pageNo: string; pageSize: string }

/** Rewards are paid to the person, also while they work for a company. */
const AS_PERSON = { ...MARKETING, useRecruitPersonalToken: true }

export const getRewardOverview = post<
  RewardContext,
  {
    availableAmount?: number
    totalRewardAmount?: number
    claimedAmount?: number
    reviewAmount?: number
    showButton?: boolean
  }
>('shipper', '/rewardCenter/rewardOverview', MARKETING)

export interface RewardEntry {
  activityTitle?: string
  rewardTime?: string
  rewardAmount?: number
  claimStatus?: number
}

export interface ClaimRecord {
  activityTitle?: string
  claimTime?: string
  claimAmount?: number
  claimStatus?: number
  failReason?: string
}

export const getRewardFlow = post<RewardPage, RewardEntry[]>('shipper', '/rewardCenter/rewardFlow', MARKETING)

export const getClaimFlow = post<RewardPage, ClaimRecord[]>('shipper', '/rewardCenter/claimFlow', MARKETING)

/** `resultType` 30: a check of the face follows. */
export const claimRewardV2 = post<
  RewardContext & { psnUserBaseId: string; riskDeviceId: string; loginIp: string; loginAcctNo: string },
  { resultType?: number; resultDesc?: string; faceVerifyUrl?: string }
>('shipper', '/rewardCenter/claimRewardV2', AS_PERSON)

/** `backResult` 1: passed, 0: failed, else not decided yet. */
export const faceLivingRecognize = post<
  { callBatchNo: string; userId: string },
  { backResult?: number; statusText?: string }
>('shipper', '/rewardCenter/faceLivingRecognize', AS_PERSON)
