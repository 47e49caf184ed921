/*
 * Checks whether the user may invite and, if not, refuses with a reason or leads on to papers, a
 * real name or a face check. The face check leaves this page, so a pending flag is set before it
 * opens. When the page shows again, or the user taps again, the outcome is synced before the
 * platform is asked about the qualification. A call that had to lead the user elsewhere answers
 * false, and the invitation must be started anew.
 */
import {
  checkInviteFaceResult,
  getInviteFaceVerifyUrl,
  getInviteQualificationDetail,
  insertInviteIdentityCard,
} from '@/api/marketing/invitations'
import { orNothing } from '@/async/or-nothing'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { identityPage, papersPage } from '@/features/account/pages'
import { forgetFaceCheck, openLiveCertification } from '@/features/certification/live-certification'
import { stopWith, type Step } from '@/hooks/command/step'
import { onShow } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { FACE_CHECK_UNAVAILABLE, FACE_CONSENT, faceCheckQuery } from '../face-check'
import CertificationDialog from './CertificationDialog.vue'
import { findObstacle, type Certification } from './qualification'

const BY_FACE = 30

/** Gives a check that is true for who may invite others. Anybody else is told why not, or led to what they lack. */
export function useQualification() {
  const user = useUserStore()
  const userId = () => user.userModel?.userBaseId ?? ''
  let isFaceCheckPending = false

  async function promptFaceVerification(step: Step) {
    await step.confirm(FACE_CONSENT)
    const asked = getInviteFaceVerifyUrl({ userId: userId() })
    const { model, message } = await step.wait(asked, { busy: '加载中...' })
    if (!model?.faceVerifyUrl) return stopWith(message || FACE_CHECK_UNAVAILABLE)
    const query = faceCheckQuery(model.faceVerifyUrl)
    // Set before the check opens, because the next showing of this page looks at the flag to know
    // that there is an outcome to fetch.
    isFaceCheckPending = true
    // `token` stands after the spread so that it wins over the query's own, and takes `liveToken`
    // where the query has no `token`.
    await openLiveCertification({ source: 'web', ...query, token: query.token || query.liveToken || '' })
  }

  async function syncFaceVerifyResult() {
    // Only the platform's answer counts. The stored one would be taken for that of a legal person's check.
    forgetFaceCheck()
    const { userModel, memberModel } = user
    const card = {
      userId: userId(),
      userName: memberModel?.realName || userModel?.userName || '',
      idCardNo: userModel?.idCardNo || memberModel?.idCardNo || '',
    }
    const { model } = await checkInviteFaceResult({ userId: card.userId })
    // The identity card is recorded just for a result of 1. With any other the user can be asked
    // for a new face check.
    if (isSameCode(model?.backResult, 1))
      await insertInviteIdentityCard({
        ...card,
        authMode: BY_FACE,
        idCardPortraitUrl: '',
        idCardEmblemUrl: '',
      })
    // Reached only if the requests went through. After a failure the flag stays set, so the next
    // showing or tap syncs again.
    isFaceCheckPending = false
  }

  // A showing and a tap can ask for the sync at the same time. They share the running promise, so
  // the card isn't inserted twice; once it settles, a later call starts afresh.
  let syncing: Promise<unknown> | undefined
  /** Until the platform knows of the check, it would ask for another. */
  const syncFaceCheck = () =>
    (syncing ??= orNothing(syncFaceVerifyResult(), '[recruit] 人脸识别结果同步失败:').finally(
      () => (syncing = undefined),
    ))

  async function promptCertification(step: Step, kind: Certification, activityId: string) {
    await step.ask(askAtRoot<true>(CertificationDialog, { kind }))
    await (kind === 'realname' ? identityPage.open({ isRecruit: 1, activityId }) : papersPage.open({}))
  }

  onShow(() => isFaceCheckPending && syncFaceCheck())

  return async function checkShareQualification(step: Step, activityId: string) {
    // Has to finish before the detail is requested, or the detail would miss a face check just
    // passed.
    if (isFaceCheckPending) await step.wait(syncFaceCheck(), { busy: '加载中...' })
    // A failed request leaves no detail, which findObstacle turns into a refusal with a text for
    // the user.
    const asked = orNothing(getInviteQualificationDetail({ activityId }), '[recruit] 活动资格校验失败:')
    const obstacle = findObstacle((await step.wait(asked))?.model, user.userModel)
    if (!obstacle) return true
    if ('refusal' in obstacle) stopWith(obstacle.refusal)
    if (obstacle.lacks === 'face') await promptFaceVerification(step)
    else await promptCertification(step, obstacle.lacks, activityId)
    return false
  }
}
