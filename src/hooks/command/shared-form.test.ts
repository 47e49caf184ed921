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

test('what was sent before its answer was lost comes back with a code, and is nobody else’s change', async () => {
  const form = { driver: '郑国良', code: '7' }
  const step = { confirm: vi.fn() } as unknown as Step
  const { noteSent, takeNews } = sharedForm(form, () => [
    fieldPart('司机', 'driver', { read: ({ driver, code }) => [driver, code] }),
  ])
  Object.assign(form, { driver: '李海涛', code: '' })
  noteSent()
  await takeNews(step, { driver: '李海涛', code: '8' })
  expect(step.confirm).not.toHaveBeenCalled()

  noteSent()
  form.driver = '郑国良'
  await takeNews(step, { driver: '李海涛', code: '8' })
  expect(form.driver).toBe('郑国良')
  expect(step.confirm).not.toHaveBeenCalled()

  await takeNews(step, { driver: '何建平', code: '9' })
  expect(step.confirm).toHaveBeenCalledOnce()
})
