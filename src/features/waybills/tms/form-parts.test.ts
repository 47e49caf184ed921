import { expect, test, vi } from 'vitest'
import { sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { formPartsOf } from './form-parts'
import { newTmsForm } from './form/form'

test('a weight that has failed to load stays in the waybill', async () => {
  const stored = newTmsForm()
  const form = newTmsForm({ stops: stored.stops, goods: stored.goods })
  form.transport.load.weight = '30'
  await sharedForm(form, formPartsOf).takeNews({ confirm: vi.fn() } as unknown as Step, stored)
  expect(form.transport.load.weight).toBe('30')
})
