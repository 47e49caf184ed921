import { expect, test, vi } from 'vitest'
import { fieldPart, sharedForm } from './shared-form'
import type { Step } from './step'

test('a price that the answer lacks stays as it was shown, while a removed remark is removed', async () => {
  const form = { price: '1480', remark: '雨天慢行' }
  const step = { confirm: vi.fn() } as unknown as Step
  const { takeNews } = sharedForm(form, () => [
    fieldPart('单价', 'price', { isLasting: true }),
    fieldPart('备注', 'remark'),
  ])
  await takeNews(step, { price: '', remark: '' })
  expect(form).toEqual({ price: '1480', remark: '' })

  await takeNews(step, { price: '1500', remark: '' })
  expect(form.price).toBe('1500')
  expect(step.confirm).not.toHaveBeenCalled()
})
