import dayjs from 'dayjs'
import { area, type Call } from '../../area'
import type { Account } from '../../people/people'
import type { FaceCheck } from './face-checks'

/** Cash that a campaign owes. It can be claimed while it belongs to no claim, or to one that has failed. */
interface Reward {
  /** What it is for: nothing is rewarded twice. */
  key: string
  loginId: string
  activityTitle: string
  amount: number
  at: Date
  claim?: Claim
}

export interface Claim {
  loginId: string
  amount: number
  at: Date
  faceCheck: Pick<FaceCheck, 'hasPassed'>
}

export const INVITATION_TITLE = '邀请好友 一起发货'
const MINUTES_FOR_FACE = 5
const MINUTES_FOR_REVIEW = 10

const ago = (days: number) => dayjs().subtract(days, 'day').hour(10).minute(days).toDate()

function seed() {
  const owner = '82001'
  const paid: Claim = { loginId: owner, amount: 30, at: ago(19), faceCheck: { hasPassed: true } }
  const refused: Claim = { loginId: owner, amount: 30, at: ago(20), faceCheck: { hasPassed: false } }
  const welcome = { key: 'welcome', activityTitle: '新客见面礼', amount: 30, at: ago(24) }
  const rewards: Reward[] = [
    { ...welcome, loginId: owner, claim: paid },
    // The employee without a person, and the personal shipper.
    { ...welcome, loginId: '82005' },
    { ...welcome, loginId: '810004' },
  ]
  return { rewards, claims: [refused, paid] }
}

/** What all campaigns owe, and what has been claimed of it. */
export const rewardBook = area({ seed })

export function grantReward(
  { of }: Pick<Call<unknown>, 'of'>,
  { loginId }: Account,
  reward: Pick<Reward, 'key' | 'activityTitle' | 'amount'> & { at?: Date },
) {
  const { rewards } = of(rewardBook)
  if (!rewards.some(given => given.loginId === loginId && given.key === reward.key))
    rewards.push({ at: new Date(), ...reward, loginId })
}

/** A claim waits for the face check, then for a review that always passes. */
export function stateOfClaim({ at, faceCheck: { hasPassed } }: Claim) {
  const minutes = dayjs().diff(at, 'minute')
  if (hasPassed) return minutes < MINUTES_FOR_REVIEW ? 'inReview' : 'paid'
  return hasPassed === undefined && minutes < MINUTES_FOR_FACE ? 'inReview' : 'failed'
}

export function stateOfReward({ claim }: Reward) {
  const state = claim ? stateOfClaim(claim) : 'failed'
  return state === 'failed' ? 'open' : state
}
