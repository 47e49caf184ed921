/*
 * Takes findObstacle through refusals, lacks and free passage, with the real name status varied
 * beside the detail.
 */
import { expect, test } from 'vitest'
import { findObstacle } from './qualification'

const proven = { eligibilityType: 20, realNameAuthStatus: true, faceAuthStatus: true }

// In the third row a real name status of '10' does no harm, because an enterprise campaign doesn't
// look at it.
test.each([
  [null, '30', { refusal: '活动资格校验失败，请稍后重试' }],
  [{ eligibilityType: 10 }, '30', { refusal: '暂不支持的活动认证类型' }],
  [{ eligibilityType: 30, enterpriseAuthStatus: true }, '10', undefined],
  [proven, '20', { refusal: '个人实名审核中，请耐心等待' }],
  [proven, '40', { lacks: 'realname' }],
  [{ ...proven, faceAuthStatus: false }, '30', { lacks: 'face' }],
  [proven, '30', undefined],
])('%j with the real name at %s meets %j', (detail, realNameStatus, obstacle) => {
  expect(findObstacle(detail, { userBaseId: '7', realNameStatus })).toEqual(obstacle)
})
