import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import type { Step } from '@/hooks/command/step'
import { Stopped } from '@/utils/stopped'
import { useQuota } from './useQuota'

vi.mock('@/kit/network')
vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), onShow: vi.fn() }))
vi.mock('../shipper', () => ({ shipperKind: () => 'personal' }))
vi.mock('@/store/user', () => ({
  useUserStore: () => ({ companyModel: { companyId: '1', companyType: '72' } }),
}))
const mayBePublished = vi.hoisted(() => vi.fn())
vi.mock('@/features/shipment/submit/send', () => ({ mayBePublished }))

const { answer } = fakePlatform()

test('after a lost answer, who declines to freeze more for a new price is asked again', async () => {
  answer({
    '/query-remaining-publish-count': { model: { depositSwitch: 1, remainPublishCount: 0 } },
    '/calc-freeze-amount': { model: { needFreeze: true, needFreezeAmount: 50, freezeRatio: 10 } },
    '/earnest-overview': { model: { balance: 100 } },
  })
  const { beforeOfficialPublish, freezing } = useQuota()
  const form = createDefaultPublishForm()
  const ask = vi.spyOn(freezing, 'ask')
  const step = {
    wait: (work: unknown) => work,
    async ask(answer: Promise<unknown>) {
      if (!(await answer)) throw new Stopped()
    },
  } as unknown as Step
  async function publishAt(price: string, agrees: boolean) {
    form.settlementInfo.unitPrice = price
    ask.mockResolvedValue(agrees || undefined)
    await beforeOfficialPublish(step, form).catch(() => {})
    return ask.mock.calls.length
  }

  expect(await publishAt('500', true)).toBe(1)
  mayBePublished.mockReturnValue(true)
  expect(await publishAt('500', true)).toBe(1)
  expect(await publishAt('800', false)).toBe(2)
  expect(await publishAt('800', false)).toBe(3)
})
