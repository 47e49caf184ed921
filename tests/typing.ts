import type { CDPSession, Locator, Page } from 'playwright-core'

const keyboards = new WeakMap<Page, Promise<CDPSession>>()

/** The phone's input method at work: the letters stand in the field until a word is chosen, or none. */
export async function compose(page: Page, word: string, letters = 'pinyin') {
  if (!keyboards.has(page)) keyboards.set(page, page.context().newCDPSession(page))
  const keyboard = await keyboards.get(page)!
  for (let end = 1; end <= letters.length; end++)
    await keyboard.send('Input.imeSetComposition', {
      text: letters.slice(0, end),
      selectionStart: end,
      selectionEnd: end,
    })
  if (word) await keyboard.send('Input.insertText', { text: word })
  else await keyboard.send('Input.imeSetComposition', { text: '', selectionStart: 0, selectionEnd: 0 })
}

/** Presses the keys of a text; what no key has is composed. */
export async function press(page: Page, text: string) {
  for (const run of text.match(/[ -~]+|[^ -~]+/g) ?? [])
    await (/^[ -~]/.test(run) ? page.keyboard.type(run) : compose(page, run))
}

/** Types over what stands in a field, as a person does: at once with `fill`, a field never hears of the way there. */
export async function typeInto(field: Locator, text: string) {
  await field.selectText()
  if (text) await press(field.page(), text)
  else await field.press('Backspace')
}

/** Puts another digit in place of the first. */
export async function correctFirst(field: Locator, digit: string) {
  for (const key of ['Home', 'ArrowRight', 'Backspace', digit]) await field.press(key)
}
