/*
 * Feeds canned wallet answers to the relation check and expects texts, whether tags come in
 * `model` or `data`, in camel or snake case.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { checkAccountRelationStatus, queryWalletRelationTags } from './wallet'

vi.mock('@/kit/network')

const { answer } = fakePlatform()

// A numeric 0 must read as '0', since `??` skips only null and undefined; an empty list has no
// tags, so each reads ''.
test.each([
  [{ model: null, data: { account_auth_tag: 51 } }, '51', ''],
  [{ model: { accountAuthTag: '10', realNameTag: 0 } }, '10', '0'],
  [{ model: [] }, '', ''],
])('an answer %j about the wallet reads as texts', async (given, accountAuthTag, realNameTag) => {
  answer({ '/account/relation-status-check': given })
  expect(await queryWalletRelationTags()).toEqual({ accountAuthTag, enterpriseAuthTag: '', realNameTag })
  expect((await checkAccountRelationStatus({ statusTag: '20' })).succeed).toBe(true)
})
