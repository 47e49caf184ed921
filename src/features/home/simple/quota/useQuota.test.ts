/*
 * Tests the deposit check before a publish against a fake platform, above all with fields missing
 * from its answers. `publish` sets the answers, runs the check with a bare step that agrees to any
 * freeze, and hands back what the user was asked.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import type { Step } from '@/hooks/command/step'
import { useUserStore } from '@/store/user'
import { useQuota } from './useQuota'

vi.mock('@/kit/network')
vi.mock('@/hooks/late-change')
// The rest of the module stays real. Without a working `onShow`, `useQuota` can be called outside
// a page and loads nothing by itself.
vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), onShow: () => {} }))

const platform = fakePlatform()

beforeEach(() => {
  // The new Pinia must be active before the store is filled. The company matters: with an unknown
  // kind the check would pass at once and the cases would prove nothing.
  setActivePinia(createPinia())
  useUserStore().userInfoModel = { companyDTO: { companyId: '7', companyType: '72' } }
})

/** Publishes, and agrees to a freeze. Resolves with that, if there was one. */
async function publish(allowance: object, overview: object | null) {
  // A freeze of 100 is on offer in each case, so a result of `undefined` shows that the check
  // passed before working one out.
  platform.answer({
    'query-remaining-publish-count': { model: allowance },
    'calc-freeze-amount': { model: { needFreeze: true, needFreezeAmount: 100 } },
    'earnest-overview': { model: overview },
  })
  const quota = useQuota()
  const ask = (answer: unknown) => {
    // By now `freezing.ask` has run as the argument, so the question is open and can be answered.
    quota.freezing.answer(true)
    return answer
  }
  const step = { wait: work => work, ask, demandUser: () => {} } as Step
  expect(await quota.beforeOfficialPublish(step, createDefaultPublishForm())).toBe(true)
  return quota.freezing.about
}

// An empty allowance reads as switch 0, so nobody is held. With switch 1 and a count of 0 the
// freeze is asked about, and a missing overview, null or {}, gives a balance of 0.
test.each([
  ['who isn’t held to a deposit', {}, null, undefined],
  ['who has a free publish', { depositSwitch: 1, remainPublishCount: 1 }, null, undefined],
  ['who has never paid in', { depositSwitch: 1, remainPublishCount: 0 }, null, { amount: 100, balance: 0 }],
  ['who has none left', { depositSwitch: 1, remainPublishCount: 0 }, {}, { amount: 100, balance: 0 }],
])('what the platform leaves out stops nobody: %s', async (_, allowance, overview, freeze) => {
  expect(await publish(allowance, overview)).toEqual(freeze)
})

test('a missing count of free publishes is a failed load for who needs one', async () => {
  // The count stays undefined and isn't taken for 0, which would have led to a freeze.
  await expect(publish({ depositSwitch: 1 }, null)).rejects.toThrow('剩余发货次数数据异常')
})
