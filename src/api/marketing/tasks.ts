import { post } from '@/service'
import { MARKETING } from './invitations'

export interface TaskPrize {
  /** 10: coupons, 20: cash. */
  prizeType?: number
  /** 3: any amount up to `ratioMax`. */
  quantityType?: number
  /** Yuan, or the number of coupons. */
  prizeValue?: number
  ratioMax?: number
  couponName?: string
  prizeName?: string
}

interface TaskCondition {
  /** `TaskTriggerEvent` */
  triggerEvent?: number
  /** How many goods sources or waybills it asks for. */
  taskThreshold?: number
  /** Its place in the activity, from 1. */
  stepSeq?: number
}

export interface TaskAmount {
  amount?: number
  prizeValue?: number
}

/** What its two `ext…` parts lack may stand in the task itself. */
export interface MarketTask extends TaskCondition, TaskAmount {
  extTaskCondition?: TaskCondition | string
  extRewardConfig?: { prizeList?: TaskPrize[] } | string
  prizeList?: TaskPrize[]
  /** `MarketTaskStatus` */
  status?: number
  /** The same, where 1 is "not joined". */
  taskStatus?: number
  /** In ms. */
  taskInvalidTime?: number
  /** `AwardPermission` */
  allowSendAward?: number
  /** 20: risk control objects. */
  riskResult?: number
}

export interface TaskActivity {
  activityId?: string
  /** 10: for new users, 30 and 31: a ladder. */
  activityType?: number
  activityTitle?: string
  bgImage?: string
  /** Its rules. */
  activityIntroduce?: string
}

/** The tasks as a visitor sees them, each with its activity. Without an id, those of all that run. */
export const queryActivityDetail = post<{ activityId: string }, (MarketTask & TaskActivity)[] | undefined>(
  'public',
  '/activity/cargoOwnerApp/queryActivityDetail',
  { asToken: '' },
)

interface Participant {
  activityId: string
  userId: string
  userType: 10
}

export const getTaskDetail = post<
  Participant & { accountType: number },
  (TaskActivity & { activityTaskList?: MarketTask[]; stepDetails?: MarketTask[] }) | undefined
>('shipper', '/cargo-owner/task/taskDetail', MARKETING)

export const joinActivity = post<{ activityId: string }, unknown>(
  'shipper',
  '/cargo-owner/task/join-activity',
  MARKETING,
)

/** The rewards that the user hasn't been told of. */
export const getActivityPopup = post<
  Participant & { activityType: number },
  { newPopup?: TaskAmount[] } | undefined
>('shipper', '/cargo-owner/task/activityPopup', MARKETING)
