/*
 * Drives the app's text fields through awkward edits and checks what each holds after losing
 * focus. The table in cases names a kind of field, the text it starts with, the edits in order and
 * the text that must be left; FIELDS says where a field of that kind is found. One page is opened
 * per kind, and its cases run one after another in the same field. A separate test checks that a
 * tap out of a field with a bad number still reaches its target.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { keepTapGuard, openApp } from '../app'
import { compose, press, typeInto } from '../typing'

const waybill = encodeURIComponent(JSON.stringify({ waybillId: WAYBILLS.matchAccepted }))

/** One of each kind. */
const FIELDS = {
  amount: ['运费单价', `/subs/waybill/modify-alias/index?query=${waybill}`],
  text: ['运单别名', `/subs/waybill/modify-alias/index?query=${waybill}`],
  phone: ['手机号', '/subs/user/tel-dict/add/index'],
  name: ['联系人姓名', '/subs/user/tel-dict/add/index'],
  realName: ['姓名', '/subs/login/identity/index'],
  code: ['统一社会信用代码', '/subs/user/recv-send-loc-inst/add/index'],
  address: ['详细地址', '/subs/home/upload-address/index?type=load'],
} as const

const keys = (text: string) => (field: Locator) => press(field.page(), text)
const paste = (text: string) => (field: Locator) => field.page().keyboard.insertText(text)
const composeThere = (word: string) => (field: Locator) => compose(field.page(), word)
const markAll = (field: Locator) => field.selectText()
/**
 * The function runs in the browser and can't see this scope, so the position is passed again as
 * its argument.
 */
const caretAt = (at: number) => (field: Locator) =>
  field.evaluate((input: HTMLInputElement, at) => input.setSelectionRange(at, at), at)
const remove = (field: Locator) => field.press('Backspace')

/**
 * Edits without caretAt or markAll start at the end of the text. In the first case 1050 loses its
 * 1 and is 050 for a moment; if the field tidied that zero away at once, typing 2 would give 250
 * or 2 before 50, not 2050.
 */
const cases: [keyof typeof FIELDS, held: string, edits: ((field: Locator) => unknown)[], left: string][] = [
  ['amount', '1050', [caretAt(1), remove, keys('2')], '2050'],
  ['amount', '1.5', [caretAt(1), remove, keys('2')], '2.5'],
  ['amount', '', [keys('2,370.5')], '2370.5'],
  ['amount', '7', [markAll, composeThere(''), keys('8')], '8'],
  ['phone', '13900000001', [markAll, paste('\u202D+86 138 0013 8000\u202C')], '13800138000'],
  ['phone', '13900000001', [caretAt(2), remove, keys('5')], '15900000001'],
  ['name', '林晓', [caretAt(0), keys(' '), composeThere('小')], '小林晓'],
  ['name', '林晓禾', [caretAt(1), composeThere('')], '林晓禾'],
  ['realName', '艾'.repeat(50), [caretAt(1), keys('A'), composeThere('力')], '艾'.repeat(50)],
  ['text', '螺纹钢', [keys(' 9'), remove, keys('12 ')], '螺纹钢 12'],
  ['text', '甲'.repeat(100), [caretAt(3), composeThere('乙')], '甲'.repeat(100)],
  ['text', '甲'.repeat(100), [markAll, paste('乙'.repeat(101))], '乙'.repeat(100)],
  ['code', '', [paste('9132 0585 MA1X YZ00 1K')], '91320585MA1XYZ001K'],
  ['address', '', [keys('滨江大道 18号')], '滨江大道 18号'],
  ['address', '滨江大道 18号', [markAll, composeThere('南京'), composeThere('路')], '南京路'],
]

test.each(Object.keys(FIELDS) as (keyof typeof FIELDS)[])(
  'a field of the kind "%s" holds what is typed, wherever the caret stands',
  async kind => {
    const [label, path] = FIELDS[kind]
    const { page } = await openApp({ as: 'owner', path })
    const field = page.getByRole('textbox', { name: label, exact: true })
    for (const [, held, edits, left] of cases.filter(([of]) => of === kind)) {
      await typeInto(field, held)
      await field.blur()
      await field.focus()
      // Puts the caret at a known place, wherever focusing left it.
      await field.press('End')
      for (const edit of edits) await edit(field)
      await field.blur()
      // Polled, because the tidied value may appear a moment after the blur, such as the dropped
      // last space of "螺纹钢 12 ".
      await expect.poll(() => field.inputValue()).toBe(left)
    }
  },
)

test('the tap that leaves an unreadable amount still hits what it was meant for', async () => {
  keepTapGuard()
  const { page, tap, see } = await openApp({ as: 'owner', path: '/subs/shipment/goods-info/index' })
  await typeInto(page.getByRole('textbox', { name: '总体积' }), '12,5')
  // One tap does two things here: it takes the focus from the field and must still open the
  // tooltip.
  await tap('说明')
  await page.getByRole('tooltip').waitFor()
  await see('请输入正确的数字')
})
