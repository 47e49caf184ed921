import { dismissTopLayer, topPanel } from './layers'

const roles = (...names: string[]) => names.map(name => `[role=${name}]`).join()

const MENU_ITEMS = roles('menuitem', 'menuitemradio', 'menuitemcheckbox', 'option')
const PRESSABLE = `${roles('button', 'checkbox', 'radio', 'switch', 'tab')},${MENU_ITEMS}`
/** The browser presses these itself. */
const NATIVE = 'button, input, select, textarea, summary, a[href]'
const DISABLED = ':disabled, [aria-disabled=true]'

/** Where the arrows move, and whether what they reach is chosen at once. */
const GROUPS = [
  { group: roles('radiogroup'), members: roles('radio'), chooses: true },
  { group: roles('tablist'), members: roles('tab'), chooses: true },
  { group: roles('menu', 'listbox'), members: MENU_ITEMS, chooses: false },
]

/** Each answers whether it has dealt with the key. */
const KEYS: Record<string, (target: HTMLElement, event: KeyboardEvent) => boolean> = {
  Escape: (_target, { repeat }) => !repeat && dismissTopLayer(),
  Tab: (target, { shiftKey }) => keepWithinLayer(target, shiftKey),
  Enter: (target, event) => submit(target, event) || press(target, `${PRESSABLE},${roles('link')}`, event),
  ' ': (target, event) => press(target, PRESSABLE, event),
  ArrowRight: target => move(target, 1),
  ArrowDown: target => move(target, 1),
  ArrowLeft: target => move(target, -1),
  ArrowUp: target => move(target, -1),
}

/** Makes every control obey the keyboard as its role promises. One that handles a key itself prevents its default. */
export function connectKeyboard() {
  // Nobody is to hear of a key that chooses a word. Safari says only by the code that it did.
  const keepFromPage = (event: KeyboardEvent) =>
    (event.isComposing || event.keyCode === 229) && event.stopPropagation()
  addEventListener('keydown', keepFromPage, { capture: true })
  document.addEventListener('keydown', event => {
    const { target, key, defaultPrevented, altKey, ctrlKey, metaKey } = event
    if (defaultPrevented || altKey || ctrlKey || metaKey) return
    if (target instanceof HTMLElement && KEYS[key]?.(target, event)) event.preventDefault()
  })
}

function press(target: HTMLElement, pressable: string, { repeat }: KeyboardEvent) {
  if (!target.matches(pressable) || target.matches(`${NATIVE},${DISABLED}`)) return false
  if (!repeat) target.click()
  return true
}

/** Vant's fields swallow the Enter that would send their form. */
function submit(target: HTMLElement, { repeat }: KeyboardEvent) {
  if (!(target instanceof HTMLInputElement) || target.type === 'search') return false
  const button = target.form?.querySelector<HTMLElement>('[type=submit]')
  if (!repeat) button?.click()
  return Boolean(button)
}

function move(target: HTMLElement, step: number) {
  const kind = GROUPS.find(({ members }) => target.matches(members))
  const group = kind && target.closest(kind.group)
  if (!group) return false
  const members = usable(group, kind.members)
  const next = members.at((members.indexOf(target) + step) % members.length)
  next?.focus()
  if (kind.chooses) next?.click()
  return true
}

/** Past the last control of a layer comes its first. */
function keepWithinLayer(target: HTMLElement, backwards: boolean) {
  const panel = topPanel()
  if (!panel) return false
  const stops = usable(panel, `${NATIVE}, iframe, [tabindex]`).filter(stop => stop.tabIndex >= 0)
  if (backwards) stops.reverse()
  const isWithin = target !== panel && panel.contains(target)
  if (isWithin && target !== stops.at(-1)) return false
  stops[0]?.focus()
  return true
}

/** Vant marks a disabled control by taking its tabindex away. */
const usable = (within: Element, selector: string) =>
  [...within.querySelectorAll<HTMLElement>(selector)].filter(
    element =>
      element.matches(`${NATIVE}, iframe, [tabindex]`) &&
      !element.matches(DISABLED) &&
      element.getClientRects().length > 0,
  )
