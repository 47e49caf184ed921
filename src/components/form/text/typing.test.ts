/*
 * Mounts a real field in the document and edits it at its caret or selection, as a user would.
 * `type` and `put` change the input and send its event, `leave` sends the blur after which the
 * text is tidied or reported, and `told` reads the message below the field. Tests compare `text`,
 * which is what the form has, with `input.value`, which is what the user sees; the two may differ
 * until the field is left.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive, ref, type Component } from 'vue'
import { pause } from '@/async/pause'
import { shownToast, toast } from '@/kit/toast'
import DecimalField from '../figures/DecimalField.vue'
import { DIGITS, GROUPED, LONG_NAME, PHONE } from './text-kinds'
import TextField from './TextField.vue'

/** Mounts a field in a form, and gives a way to type over what is selected in it. */
async function fieldOf(control: Component, props: object, held = '') {
  toast.close()
  const text = ref(held)
  // It must be in the document, or `input.focus()` would do nothing.
  const host = document.body.appendChild(document.createElement('div'))
  const change = vi.fn((to: string) => void (text.value = to))
  const app = createApp(() => h(control, { ...props, modelValue: text.value, 'onUpdate:modelValue': change }))
  app.mount(host)
  onTestFinished(() => (app.unmount(), host.remove()))
  const input = host.querySelector<HTMLInputElement>('input, textarea')!
  const fire = (type: string) => input.dispatchEvent(new Event(type, { bubbles: true }))

  // Replaces the selection unless told another range, and leaves the caret behind what was added.
  // The first tick draws the edit; the second lets the field settle if the form made something
  // else of it.
  async function put(added: string, from = input.selectionStart!, to = input.selectionEnd!) {
    const caret = from + added.length
    input.value = input.value.slice(0, from) + added + input.value.slice(to)
    input.setSelectionRange(caret, caret)
    fire('input')
    await nextTick()
    await nextTick()
  }
  // Vue ignores an event from the same millisecond in which its listener was added.
  await pause(2)
  input.focus()
  return {
    text,
    input,
    fire,
    put,
    mark: (from = 0, to = input.value.length) => input.setSelectionRange(from, to),
    async type(keys: string) {
      for (const key of keys) {
        // Read anew for each key, because the field may have refused the last one and moved the
        // caret back.
        const caret = input.selectionStart!
        await (key === '⌫' ? put('', caret - 1, caret) : put(key))
      }
    },
    async leave() {
      fire('blur')
      await nextTick()
    },
    told: () => host.querySelector('.van-field__error-message')?.textContent,
  }
}

const price = { max: 9999, decimals: 2 }

// The text isn't tidied between keys: with the caret behind the 1 of 1050, ⌫ leaves "050" and the
// 2 makes 2050. Tidied to "50" in between, it would have become 250. A 1 typed into 9999 would
// make 91999, over the limit, so it isn't taken.
test.each([
  ['1050', 1, '⌫2', '2050'],
  ['1.5', 1, '⌫2', '2.5'],
  ['0.5', 1, '⌫', '0.5'],
  ['', 0, '2,370.5', '2370.5'],
  ['', 0, '31。85', '31.85'],
  ['', 0, '007', '7'],
  ['', 0, '12.', '12'],
  ['', 0, '.', ''],
  ['', 0, '12.345', '12.34'],
  ['9999', 1, '1', '9999'],
])('%j, with the caret at %i and the keys %j, is %j', async (held, caret, keys, number) => {
  const { text, input, type, leave, mark } = await fieldOf(DecimalField, price, held)
  mark(caret, caret)
  await type(keys)
  expect(text.value).toBe(number)
  await leave()
  expect(input.value).toBe(number)
})

test.each(['12,5', '0,125', '2车32吨', '1.2.3', '-5'])(
  '%j, which is no number, stays to be corrected',
  async typed => {
    const { text, input, put, mark, leave, told, fire, type } = await fieldOf(DecimalField, price, '7')
    mark()
    await put(typed)
    // The form already has nothing, but the message waits until the user has left the field.
    expect([text.value, told()]).toEqual(['', undefined])
    await leave()
    expect([text.value, input.value, told()]).toEqual(['', typed, '请输入正确的数字'])

    fire('focus')
    mark()
    await type('8')
    await leave()
    expect([text.value, input.value, told()]).toEqual(['8', '8', undefined])
  },
)

// `props` is reactive and read in the render function, so setting `disabled` draws the mounted
// field again.
test('a field that is locked forgets what could not be read', async () => {
  const props = reactive({ disabled: false })
  const { input, type, leave } = await fieldOf(DecimalField, props)
  await type('12,5')
  await leave()
  props.disabled = true
  await nextTick()
  expect(input.value).toBe('')
})

test('a field without a limit of its own takes no endless number', async () => {
  const { text, type } = await fieldOf(DecimalField, {})
  await type('99999999999999999999')
  expect(text.value).toBe('999999999999')
})

// If only the point were dropped, 12.5 would turn into 125.
test('the digits behind the point of a whole number never join those before it', async () => {
  const { text, type } = await fieldOf(DecimalField, { decimals: 0 })
  await type('12.5')
  expect([text.value, shownToast.value?.text]).toEqual(['12', '请输入整数'])
})

// The limit of 11 counts the number that is read, not what was pasted: "+86 138-0013-8000" has 17
// characters and still fits.
test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['\u202D1３800138000\u202C', '13800138000'],
  ['8613800138000', '13800138000'],
  ['电话：13800138000（微信同号）', '13800138000'],
])('the phone number %j, pasted over another one, is %j', async (pasted, number) => {
  const { text, put, mark } = await fieldOf(TextField, PHONE, '13900000001')
  mark()
  await put(pasted)
  expect(text.value).toBe(number)
})

// Only the added text is ever cut, so a 六 in the middle is refused rather than pushing out the 戊.
// An emoji is two UTF-16 units but counts as one character, and is taken whole or not at all.
test.each([
  ['marked and pasted over, is replaced as far as the new text fits', [0, 5], '一二三四五六', '一二三四五'],
  ['takes no character in its middle', [2, 2], '六', '甲乙丙丁戊'],
  ['takes no half of a character', [4, 5], '😀😀', '甲乙丙丁😀'],
] as const)('a full field %s', async (_, [from, to], added, left) => {
  const { text, put } = await fieldOf(TextField, { maxlength: 5 }, '甲乙丙丁戊')
  await put(added, from, to)
  expect(text.value).toBe(left)
})

// With a count shown, the blanks around a text count as well, so the sixth character, the blank,
// is cut.
test('a full field with a count takes a text with a blank behind it', async () => {
  const { text, put, mark } = await fieldOf(TextField, { maxlength: 5, showWordLimit: true }, '甲乙丙丁戊')
  mark()
  await put('一二三四五 ')
  expect(text.value).toBe('一二三四五')
})

test('a text keeps its blanks while it is typed, and none around it', async () => {
  const { text, input, type, leave } = await fieldOf(TextField, {})
  await type(' 螺纹钢 9⌫12 ')
  expect([input.value, text.value]).toEqual([' 螺纹钢 12 ', '螺纹钢 12'])
  await leave()
  expect(input.value).toBe('螺纹钢 12')
})

// The code has 22 characters with its blanks and 18 without, which just fits.
test.each([
  ['a code in groups', { ...GROUPED, maxlength: 18 }, '9132 0585 MA1X YZ00 1K', '91320585MA1XYZ001K'],
  ['a phone number among digits', DIGITS, '+86 138 0000 0001', '13800000001'],
  ['a name on two lines', LONG_NAME, '苏州云栈\r\n 建材有限公司\n', '苏州云栈建材有限公司'],
])('%s is whole', async (_, kind, pasted, whole) => {
  const { text, put } = await fieldOf(TextField, kind)
  await put(pasted)
  expect(text.value).toBe(whole)
})

// While composing, "甲乙nihao" may exceed the limit of 5. The range from 2 to 7 is "nihao", which
// the chosen word replaces; an empty word stands for a composition that was given up.
test.each([
  ['你好', '甲乙你好'],
  ['', '甲乙'],
])('an input method composes in peace, and %j counts', async (word, left) => {
  const { text, input, fire, put } = await fieldOf(TextField, { maxlength: 5 }, '甲乙')
  fire('compositionstart')
  await put('nihao')
  expect([text.value, input.value]).toEqual(['甲乙', '甲乙nihao'])
  await put(word, 2, 7)
  fire('compositionend')
  await nextTick()
  expect(text.value).toBe(left)
})

// `type` writes over the selection, so 12 comes out only if the whole amount is selected when the
// 1 arrives; the 2 then goes behind it. A second amount shows that the selection is made again
// after each change.
test('the first key replaces each amount that came before it', async () => {
  const { text, type } = await fieldOf(DecimalField, price)
  for (const worked of ['600.00', '1637.00']) {
    text.value = worked
    await nextTick()
    await nextTick()
  }
  await type('12')
  expect(text.value).toBe('12')
})

// The field still has the focus here: a change by the form wins over what is being typed.
test('what the form makes of a text shows at once', async () => {
  const { text, input, type } = await fieldOf(DecimalField, {}, '1')
  await type('2')
  text.value = '100'
  await nextTick()
  expect(input.value).toBe('100')
})
