/*
 * Shows an account the cash that campaigns owe it and lets a person claim it after a face check.
 * Invitations and tasks are settled into the shared reward book before rewards are read, so the
 * overview, the reward list and a claim work on up-to-date entries. A claim ties the open rewards
 * to one new record, and their state is then derived from that record and its face check rather
 * than stored.
 */
import { Big } from 'big.js'
import dayjs from 'dayjs'
import type {
  claimRewardV2,
  faceLivingRecognize,
  getClaimFlow,
  getRewardFlow,
  getRewardOverview,
} from '../../../src/api/marketing/rewards'
import { fail, ok, page, refuse } from '../../answer'
import { area, type Call } from '../../area'
import type { Account } from '../../people/people'
import { backResultOf, faceChecks, startFaceCheck } from './face-checks'
import { settleInvitations } from './invitation-book'
import { rewardBook, stateOfClaim, stateOfReward } from './reward-book'
import { settleTasks } from './tasks'

const CENTRE = '/pvx-marketing-shipper/rewardCenter'
/**
 * The two lists number the same states differently: paid is 3 for a reward but 1 for a claim.
 * Rewards need no code for failed, because stateOfReward turns that into open.
 */
const REWARD_CODES = { open: 1, inReview: 2, paid: 3 }
const CLAIM_CODES = { paid: 1, inReview: 2, failed: 3 }

const rewards = area()

const timeOf = (at: Date) => dayjs(at).format('YYYY-MM-DD HH:mm:ss')
/**
 * Adds with Big because plain numbers drift: 0.1 + 0.2 would not give exactly 0.3. No rows give 0.
 */
const sumOf = (rows: { amount: number }[]) =>
  rows.reduce((sum, { amount }) => sum.plus(amount), new Big(0)).toNumber()
const pagingOf = ({ pageNo, pageSize }: { pageNo: string; pageSize: string }) => ({
  page: Number(pageNo),
  pageSize: Number(pageSize),
})

/** The newest first. */
function rewardsOf(call: Pick<Call<unknown>, 'of' | 'people'>, owner: Account) {
  // Settling has to come before the book is read, or rewards earned since the last look would be
  // missing. The owner is passed on as the user, since in a claim it can be another account than
  // the caller's.
  settleInvitations(call, owner)
  settleTasks({ of: call.of, user: owner })
  const own = call.of(rewardBook).rewards.filter(({ loginId }) => loginId === owner.loginId)
  return own.sort((one, other) => +other.at - +one.at)
}

rewards.on<typeof getRewardOverview>(`${CENTRE}/rewardOverview`, call => {
  // Each reward is open, in review or paid, so the three partial sums add up to the total.
  const own = rewardsOf(call, call.user)
  const sum = (state: string) => sumOf(own.filter(reward => stateOfReward(reward) === state))
  return ok({
    availableAmount: sum('open'),
    totalRewardAmount: sumOf(own),
    claimedAmount: sum('paid'),
    reviewAmount: sum('inReview'),
    showButton: true,
  })
})

rewards.on<typeof getRewardFlow>(`${CENTRE}/rewardFlow`, call => {
  const rows = rewardsOf(call, call.user).map(reward => ({
    activityTitle: reward.activityTitle,
    rewardTime: timeOf(reward.at),
    rewardAmount: reward.amount,
    claimStatus: REWARD_CODES[stateOfReward(reward)],
  }))
  return page(rows, pagingOf(call.body))
})

rewards.on<typeof getClaimFlow>(`${CENTRE}/claimFlow`, ({ of, user, body }) => {
  const own = of(rewardBook).claims.filter(({ loginId }) => loginId === user.loginId)
  // Claims are pushed as they are made, so reversing puts the newest first. The filter has made a
  // new array, which leaves the book's order alone.
  const rows = own.reverse().map(claim => ({
    activityTitle: '现金奖励申领',
    claimTime: timeOf(claim.at),
    claimAmount: claim.amount,
    claimStatus: CLAIM_CODES[stateOfClaim(claim)],
    failReason: stateOfClaim(claim) === 'failed' ? '未通过人脸识别' : undefined,
  }))
  return page(rows, pagingOf(body))
})

/** A person claims, in their own name, what one of their accounts has earned. */
rewards.on<typeof claimRewardV2>(`${CENTRE}/claimRewardV2`, call => {
  const { people, user, text } = call
  const { person } = user
  if (user.employee || person?.userBaseId !== text('psnUserBaseId')) return fail('请使用个人账号申领')
  if (person.realNameStatus !== '30') return fail('请先完成实名认证')
  const owner =
    people.accounts.find(
      account => account.person === person && (account.employee?.operatorId ?? '') === text('employeeId'),
    ) ?? refuse('无权申领该账号的奖励')

  // Rewards of a failed claim count as open again, so they can be claimed anew.
  const open = rewardsOf(call, owner).filter(reward => stateOfReward(reward) === 'open')
  if (!open.length) return ok({ resultType: 10, resultDesc: '暂无可申领的奖励' })
  const { faceCheck, faceVerifyUrl } = startFaceCheck(call, person)
  // The claim holds the face check object itself, so stateOfClaim reads its current result. The
  // same claim is set on each open reward: 5 and 15 become one claim of 20, and both rewards
  // change state with it.
  const claim = { loginId: owner.loginId, amount: sumOf(open), at: new Date(), faceCheck }
  call.of(rewardBook).claims.push(claim)
  for (const reward of open) reward.claim = claim
  return ok({ resultType: 30, faceVerifyUrl })
})

rewards.on<typeof faceLivingRecognize>(`${CENTRE}/faceLivingRecognize`, ({ of, user, text }) => {
  const check = of(faceChecks).get(text('callBatchNo'))
  if (user.employee || check?.person !== user.person) return fail('未找到人脸识别记录')
  return ok({
    backResult: backResultOf(check),
    statusText: check?.hasPassed === false ? '活体检测未通过' : '',
  })
})

export default rewards
