import { get, post } from '@/service'

export const MARKETING = { gateway: '', urlPrefix: '/pvx-marketing-shipper' }

/** What employees without a phone number of their own are told. */
export const NO_ACTIVITY_TEXT = '没有可参加活动'

export interface InviteQualification {
  /** The user may take part. */
  activityQualification?: boolean
  unBindingPhoneEmployeeUser?: boolean
}

export const askQualification = get<{ activityId: string; employeeId: string }, InviteQualification | null>(
  'shipper',
  '/invite/qualification',
  MARKETING,
)

/** An empty `activityId` asks about any activity. */
export const getInviteQualification = (activityId: string, employeeId: string) =>
  askQualification({ activityId: activityId || '0', employeeId })

export const isUnboundPhoneEmployee = (
  answer?: { model?: InviteQualification | null; unBindingPhoneEmployeeUser?: boolean } | null,
) => answer?.unBindingPhoneEmployeeUser === true || answer?.model?.unBindingPhoneEmployeeUser === true

/** What an activity asks for, and what the user has of it. */
export interface InviteQualificationDetail {
  /** 20: for persons, 30: for enterprises. */
  eligibilityType: number
  enterpriseAuthStatus?: boolean
  realNameAuthStatus?: boolean
  faceAuthStatus?: boolean
}

export const getInviteQualificationDetail = get<{ activityId: string }, InviteQualificationDetail | null>(
  'shipper',
  '/invite/qualification-detail',
  MARKETING,
)

export const insertInviteIdentityCard = post<
  {
    userId: string
    userName: string
    idCardNo: string
    /** 30: after a check of the face. */
    authMode: number
    idCardPortraitUrl?: string
    idCardEmblemUrl?: string
  },
  unknown
>('shipper', '/invite/insert-identity-card', MARKETING)

/** `backResult` 1: passed. */
export const checkInviteFaceResult = post<{ userId: string }, { backResult?: number }>(
  'shipper',
  '/invite/check-face-result',
  MARKETING,
)

export const getInviteFaceVerifyUrl = post<{ userId: string }, { faceVerifyUrl?: string }>(
  'shipper',
  '/invite/face-verify-url',
  MARKETING,
)

export const RECRUIT_ACTIVITY_TYPE = 1
export const SHIPPER_CROWD = 10

/** The campaign has these for all, and an invitation may have its own. */
interface ShareMaterial {
  bgImage?: string
  /** The poster's picture, onto which the QR code is drawn. */
  shareImage?: string
  appletShareImage?: string
  appletShareDesc?: string
}

export interface RecruitActivity {
  id?: string
  activityTitle?: string
  activityName?: string
  /** The rules. */
  activityIntroduce?: string
  unActivityExtInfo?: ShareMaterial
}

/** Cash for so many invited companies that have done the extra task. */
interface InviteStepTask {
  taskId?: string
  taskThreshold?: number
  prizeValue?: number
}

export interface InviteSummary {
  activityId?: string | number
  progressSum?: number
  completeSum?: number
  expireSum?: number
  failSum?: number
  /** The user may not see their rewards. */
  isBlock?: boolean
  taskCompletedCount?: number
  extraTaskType?: number
  stepTaskList?: InviteStepTask[]
  wecomEntryIcon?: string
  wecomLink?: string
}

export interface InviteShareInfo extends ShareMaterial {
  identifyCode?: string
}

export interface InviteTask {
  taskId?: string
  triggerEventType?: number
  taskStatus?: number
  couponType?: number
  prizeValue?: number
  rewardStatus?: number
  rewardStatusDesc?: string
}

/** One invited company. */
export interface InviteRecord {
  avatar?: string
  userName?: string
  companyName?: string
  expireDays?: number
  failReason?: string
  taskList?: InviteTask[]
}

/** The campaign that runs now, if one does. */
export const queryValidActivity = post<
  { activityBelongCrowd: number; activityType: number },
  RecruitActivity | null
>('shipper', '/un-activity/valid-activity', MARKETING)

/** How far the user has come in the running campaign. */
export const getInviteDetail = get<{ activityBelongCrowd: number; employeeId: string }, InviteSummary | null>(
  'shipper',
  '/invite/detail',
  MARKETING,
)

/** The invitation that the user hands to others. */
export const getInvite = post<
  {
    activityId: string
    appId: string
    inviterId: string
    inviterName: string
    inviterUserType: number
    psnUserBaseId: string
    empUserBaseId: string
  },
  InviteShareInfo | null
>('shipper', '/invite/getInvite', MARKETING)

export const queryInviteRecords = get<
  { activityBelongCrowd?: number; taskStatus?: number; pageNo?: number; pageSize?: number },
  InviteRecord[]
>('shipper', '/invite/record', MARKETING)

/** The id of the company that owns an invitation code. */
export const getInviteCodeDetail = post<{ identifyCode: string }, string | null>(
  'shipper',
  '/invite/get-invite-code-detail',
  MARKETING,
)
