/*
 * Checks when judgeLetterChange refuses, asks first or lets the form open.
 */
import { expect, test } from 'vitest'
import { judgeLetterChange } from './paper-changes'

// The two rows of type '20' reviewed as '20' differ only in the flow status: '300' opens the form,
// '100' still asks.
test.for([
  ['', '', '', 'opens'],
  ['20', '10', '100', '您已发起线上签约，是否撤销线上签约流程？'],
  ['20', '1', '200', '签约已成功，正在审核中，暂不支持变更'],
  ['20', '30', '200', '签约已通过审核，暂不支持变更'],
  ['20', '20', '300', 'opens'],
  ['20', '20', '100', '您已发起线上签约，是否撤销线上签约流程？'],
  ['10', '3', '', '已通过审核，暂不支持变更'],
  ['10', '2', '', 'opens'],
  ['10', '10', '', '您已提交线下签约，是否撤销线下签约数据？'],
  ['30', '10', '', 'opens'],
])(
  'a letter of type %s, reviewed as %s, signed as %s: %s',
  ([signType, auditStatus, flowStatus, expected]) => {
    const { refusal, question } = judgeLetterChange({ signType, auditStatus }, flowStatus)
    expect(refusal ?? question ?? 'opens').toBe(expected)
  },
)
