/*
 * Plays rounds of the merge that a shared form makes before it goes out, with made-up answers for
 * what others have stored. `send` builds a form, enters the user's changes and awaits one round;
 * the tests then look at the form and at how often a question was put. Where a second round
 * follows, it uses the same `takeNews`, which remembers the first.
 */
import { expect, test, vi } from 'vitest'
import { fieldPart, sharedForm } from './shared-form'

const WAS = { price: '1480', weight: '25', remark: '雨天慢行' }

/** What is sent when a user has entered `mine`, while others have stored `theirs`. */
async function send(mine: Partial<typeof WAS>, theirs: () => Promise<typeof WAS>) {
  const form = { ...WAS }
  const confirm = vi.fn(async () => {})
  // Has to come before the user's entries: the copy taken here is what they are told apart by.
  const takeNews = sharedForm(form, () => [
    fieldPart('单价', 'price', { isLasting: true }),
    fieldPart('重量', 'weight'),
    fieldPart('备注', 'remark'),
  ])
  Object.assign(form, mine)
  await takeNews({ confirm }, theirs)
  return { form, confirm, takeNews }
}

test.each([
  [
    'theirs, where I have left it alone',
    { weight: '24' },
    { price: '1500' },
    { price: '1500', weight: '24' },
    0,
  ],
  [
    'mine after a question, where both have changed it',
    { price: '1490' },
    { price: '1500' },
    { price: '1490' },
    1,
  ],
  ['what both have entered', { price: '1500' }, { price: '1500' }, { price: '1500' }, 0],
  [
    'no price that the answer lacks, but a remark that was removed',
    {},
    { price: '', remark: '' },
    { remark: '' },
    0,
  ],
])('of a record that others change, too, goes out: %s', async (_, mine, theirs, sent, questions) => {
  // Known is 1480: with 1490 entered and 1500 stored, both sides have moved, so one question comes
  // and its yes keeps 1490.
  const { form, confirm } = await send(mine, async () => ({ ...WAS, ...theirs }))
  expect([form, confirm.mock.calls.length]).toEqual([{ ...WAS, ...sent }, questions])
})

test('what can’t be loaded is no news, and holds nothing up', async () => {
  const { form } = await send({ weight: '24' }, () => Promise.reject(new Error('no network')))
  expect(form.weight).toBe('24')
  // Set before the load begins, so that its ten seconds of patience run on the fake clock.
  vi.useFakeTimers()
  const sending = send({ weight: '24' }, () => new Promise(() => {}))
  await vi.advanceTimersByTimeAsync(10_000)
  expect((await sending).form.weight).toBe('24')
  vi.useRealTimers()
})

test.each([
  ['139', '139'],
  [undefined, '138'],
])(
  'what doesn’t show is taken over, too, and is no news where an answer lacks it (%s)',
  async (phone, sent) => {
    const form = { driver: '王海', phone: '138' as string | undefined }
    const takeNews = sharedForm(form, () => [
      {
        ...fieldPart<typeof form>('司机', 'driver'),
        take: (form, { phone }) => void (form.phone = phone),
        // The driver's name is equal on both sides, so the phone alone decides.
        besides: ({ phone }) => [phone],
      },
    ])
    await takeNews({ confirm: vi.fn() }, async () => ({ ...form, phone }))
    expect(form.phone).toBe(sent)
  },
)

test('what was sent without an answer is nobody else’s change', async () => {
  const { form, confirm, takeNews } = await send({ weight: '24' }, async () => WAS)
  form.weight = '23'
  // The 24 that went out in the first round is known as well, so its return is no news and 23
  // stays unasked.
  await takeNews({ confirm }, async () => ({ ...WAS, weight: '24' }))
  expect([form.weight, confirm.mock.calls.length]).toEqual(['23', 0])
})

test('what is entered after taking over others’ goods is the user’s own', async () => {
  const form = { goods: { weight: '25' } }
  const show = ({ goods }: typeof form) => goods.weight
  const takeNews = sharedForm(form, () => [fieldPart('货物', 'goods', { show })])
  const confirm = vi.fn()
  await takeNews({ confirm }, async () => ({ goods: { weight: '24' } }))
  // The first round put the answer's own `goods` object into the form. Without the deep copy this
  // 23 would also overwrite the known 24, and 22 would then replace it without a question.
  form.goods.weight = '23'
  await takeNews({ confirm }, async () => ({ goods: { weight: '22' } }))
  expect([form.goods.weight, confirm.mock.calls.length]).toEqual(['23', 1])
})
