export interface BarAction {
  text: string
  /** It never becomes a button. */
  pinToMore?: boolean
  /** It doesn't stand out, even as the first. */
  isPlain?: boolean
}

/** In rpx, as the bar draws them. They grow with the phone, so what fits is known without measuring. */
const WIDTHS = {
  card: { bar: 638, letter: 26, padding: 44 },
  page: { bar: 686, letter: 28, padding: 44 },
}
const GAP = 16
const MORE = 92

/** As many of the first actions as fit become buttons, at least one. The others stand behind "更多". */
export function splitActions<Action extends BarAction>(
  actions: readonly Action[],
  place: keyof typeof WIDTHS,
  maxVisible: number,
) {
  const { bar, letter, padding } = WIDTHS[place]
  const buttons = actions.filter(action => !action.pinToMore).slice(0, maxVisible)
  const width = () =>
    buttons.reduce((sum, { text }) => sum + text.length * letter + padding + GAP, 0) +
    (buttons.length < actions.length ? MORE : -GAP)
  while (buttons.length > 1 && width() > bar) buttons.pop()

  const rest = actions.filter(action => !buttons.includes(action))
  return { buttons, menu: [...rest.filter(one => !one.pinToMore), ...rest.filter(one => one.pinToMore)] }
}
