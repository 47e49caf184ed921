// @vitest-environment node
import { afterAll, beforeAll, expect, test } from 'vitest'
import { createClient } from '../../client'
import { startSandbox } from '../../server/start'

let sandbox: Awaited<ReturnType<typeof startSandbox>>
// One sandbox serves all the rows, which is possible because they only read.
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
afterAll(() => sandbox.close())

test.each([
  ['/gateway/bms/org-account/list', [{ cacheBal: 0, cacheFreezeAmt: 0, accumAllocatedAmt: 0 }]],
  ['S /wallet/account-overview', { balance: '0.00', bankNum: 0, couponNum: 0 }],
  ['S /bankcard/card-list', []],
  ['S /coupon/user-coupon/list', []],
])('%s tells another company nothing of the demo company’s money', async (path, nothing) => {
  const app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
  const { model: own } = await app.call(path)
  // Keeps the test from passing idly: if the demo company had nothing either, the check on the
  // other company would prove nothing. An empty list here matches only an empty list.
  expect(own).not.toMatchObject(nothing)
  await app.logIn('classic', 'owner123')
  expect((await app.call(path)).model).toMatchObject(nothing)
})
