/*
 * Checks how the service's flags become verdicts: with flags missing, for a trustee, for answers
 * about another flow, and after a letter was handed in. The judges are plain functions of their
 * arguments, so no request is faked.
 */
import { expect, test } from 'vitest'
import {
  evaluateTrusteeResult,
  judgeApplication,
  judgeLegalPerson,
  judgeLetter,
  judgePerson,
  statusOfFlow,
} from './verdicts'

// `overallStatus: 1` alone passes neither a legal person nor a trustee, because the identity flag
// is missing.
test('an answer that says nothing is neither a pass nor a refusal', () => {
  const verdicts = [
    judgePerson({}),
    judgeLegalPerson({ overallStatus: 1 }),
    evaluateTrusteeResult({ overallStatus: 1 }, false),
  ]
  for (const verdict of verdicts) expect(verdict).toMatchObject({ is: 'undecided' })
})

// Rows follow the order of the checks. A refused identity wins even over an overall 1, and the
// letter is wanted only when identity is proven, the overall result isn't yes, a file is needed
// and none was submitted.
test.for([
  [
    { identityVerifyStatus: 0, overallStatus: 1 },
    false,
    { is: 'over', text: '受托人核身未通过，请重新认证' },
  ],
  [{ identityVerifyStatus: 1, overallStatus: 1, needUploadFile: 1 }, false, { is: 'passed' }],
  [{ identityVerifyStatus: 1, overallStatus: 0, needUploadFile: 1 }, false, 'wants letter'],
  [
    { identityVerifyStatus: 1, needUploadFile: 1 },
    true,
    { is: 'waiting', text: '授权委托书已提交，请等待审核后再查询' },
  ],
  [{ identityVerifyStatus: 1 }, false, { is: 'waiting', text: '企业授权尚未生效，请稍后重试' }],
] as const)('a trustee with %j, letter handed in: %s', ([status, isSubmitted, verdict]) =>
  expect(evaluateTrusteeResult(status, isSubmitted)).toEqual(verdict),
)

// An answer without a flow id, such as null, counts as being about the flow asked for.
test('an answer about another flow is none, and an empty one is undecided', () => {
  expect(statusOfFlow('F1', { verifyFlowId: 'F2', overallStatus: 1 })).toBeUndefined()
  expect(judgePerson(statusOfFlow('F1', null)!)).toMatchObject({ is: 'undecided' })
})

test('a letter is judged by its own flow alone', () => {
  expect(judgeLetter({ fileUploadStatus: 4 })?.text).toBe('授权委托书审核失败，请重新认证')
  const refused = { verifyFlowId: 'F1', certStatus: 40, failReason: '公章不清晰' }
  expect(judgeApplication(refused, 'F1')).toEqual({ is: 'over', text: '公章不清晰' })
  // The refusal belongs to F1, so for F2 its status 40 is ignored and the verdict is to wait.
  expect(judgeApplication(refused, 'F2').is).toBe('waiting')
})
