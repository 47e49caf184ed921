/*
 * Mounts a number field whose text the test itself holds, and plays a browser's editing events to
 * it. Typing and pasting both end in `edit`, which fires the events in a browser's order and waits
 * until Vue has drawn the result. Each test then compares three things at once: the text the form
 * has, the text the input shows and the toast. The toast is shared by the whole module, so it is
 * closed before each test.
 */
import { Field } from 'vant'
import { beforeEach, expect, onTestFinished, test } from 'vitest'
import { createApp, h, nextTick, ref, withDirectives, type VNode } from 'vue'
import { vNumberInput } from '@/directives/number-input'
import { shownToast, toast } from '@/kit/toast'
import DecimalField from './DecimalField.vue'

beforeEach(toast.close)

type Model = { modelValue: string; 'onUpdate:modelValue': (text: string) => void }

/**
 * `draw` runs again at each render with the current text, so what the field emits comes back to it
 * as it would from a parent's `v-model`.
 */
function field(draw: (model: Model) => VNode, held = '') {
  const text = ref(held)
  const host = document.createElement('div')
  const app = createApp(() =>
    draw({ modelValue: text.value, 'onUpdate:modelValue': to => (text.value = to) }),
  )
  app.mount(host)
  onTestFinished(() => app.unmount())
  const input = host.querySelector('input')!
  // A plain `Event` has no `inputType`, so it is added by hand.
  const fire = (type: string, inputType = '') =>
    input.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { inputType }))

  // `beforeinput` has to fire while the input still holds the old text; only then is the value
  // replaced and `input` sent. The caret goes to the end, as after real typing.
  async function edit(value: string, inputType = 'insertText') {
    fire('beforeinput', inputType)
    input.value = value
    input.setSelectionRange(value.length, value.length)
    fire('input', inputType)
    await nextTick()
  }

  return {
    fire,
    edit,
    async type(keys: string) {
      for (const key of keys)
        await (key === '⌫'
          ? edit(input.value.slice(0, -1), 'deleteContentBackward')
          : edit(input.value + key))
    },
    paste: (pasted: string) => (input.setSelectionRange(0, input.value.length), edit(pasted)),
    state: () => [text.value, input.value, shownToast.value?.text],
  }
}

const amount = (decimals: number, held?: string) =>
  field(model => h(DecimalField, { ...model, decimals }), held)

test.each([
  ['31。85', '31.85', undefined],
  [' ２１５０．５０ ', '2150.50', undefined],
  ['12,5', '7', '请输入数字'],
  ['2车32吨', '7', '请输入数字'],
  ['1.2.3', '7', '请输入数字'],
  ['-5', '7', '请输入数字'],
])('%j, pasted over a 7, leaves %j', async (pasted, text, told) => {
  const { paste, state } = amount(2, '7')
  await paste(pasted)
  expect(state()).toEqual([text, text, told])
})

// In "12,5" the 5 is dropped along with the comma, since 125 would be another amount. A point or ⌫
// lets the user go on: "12,⌫35" loses the comma, then the 2, and ends as 135.
test.each([
  ['31。85', 2, '31.85', undefined],
  ['12,5', 2, '12', '请输入数字'],
  ['12 5', 2, '12', '请输入数字'],
  ['2车32吨', 2, '2', '请输入数字'],
  ['1.2.3', 2, '1.2', '请输入数字'],
  ['12。5', 0, '12', '请输入整数'],
  // After the refusal the user mends his number.
  ['12,.5', 2, '12.5', '请输入数字'],
  ['12,⌫35', 2, '135', '请输入数字'],
  ['1..5', 2, '1.5', '请输入数字'],
])('the keys %j, with %i decimals, leave %j', async (keys, decimals, text, told) => {
  const { type, state } = amount(decimals)
  await type(keys)
  expect(state()).toEqual([text, text, told])
})

// Until the composition ends, the form keeps 31 while the input may show "31dun", and no toast
// appears.
test.each([
  ['。', '31.', undefined],
  ['吨', '31', '请输入数字'],
])('a keyboard that composes %j is heard when it is done', async (word, text, told) => {
  const { type, fire, edit, state } = amount(2)
  await type('31')
  fire('compositionstart')
  await edit('31dun')
  expect(state()).toEqual(['31', '31dun', undefined])

  await edit(`31${word}`)
  fire('compositionend')
  await nextTick()
  expect(state()).toEqual([text, text, told])
})

// Blanks, dashes and wide digits are tidied away, but a text with words in it is refused whole:
// its digits alone would run together as 313800138000.
test.each([
  ['１３８ 0013-8000', '13800138000', undefined],
  ['3号库 13800138000', '', '请输入数字'],
])('%j, pasted as a phone number, leaves %j', async (pasted, text, told) => {
  const { paste, state } = field(model =>
    withDirectives(h(Field, { ...model, type: 'digit', maxlength: 11 }), [[vNumberInput, 'digits']]),
  )
  await paste(pasted)
  expect(state()).toEqual([text, text, told])
})
