/*
 * Gives a plate its colours by code, and its number a dot for display.
 */
import { asText } from '@/utils/text'

const BLACK = '#000000'
const WHITE = '#ffffff'
const YELLOW_GREEN = 'linear-gradient(to right, #FFB821 40%, #53E30D 40%)'

/**
 * The flags follow from the background: a white one gets a border, and a gradient is known by the
 * word in its text.
 */
const plate = (bg: string, textColor: string) => ({
  bg,
  textColor,
  isGradient: bg.includes('gradient'),
  hasBorder: bg === WHITE,
})

const BLUE_PLATE = plate('#165DFF', WHITE)

/** The colours of real plates, which no theme changes, by their codes. */
const PLATE_COLOR_STYLES: [codes: string[], style: typeof BLUE_PLATE][] = [
  [['1', '91'], plate('#FFB821', BLACK)],
  [['2', '9'], BLUE_PLATE],
  [['3'], plate(BLACK, WHITE)],
  [['4'], plate(WHITE, BLACK)],
  [['5', '92'], plate('#53E30D', BLACK)],
  [['6', '96'], plate('#4A9B8E', WHITE)],
  [['93'], plate(YELLOW_GREEN, BLACK)],
  [['94'], plate('linear-gradient(to bottom, rgba(83, 227, 13, 0.12), #53E30D)', BLACK)],
]

/**
 * Codes are compared as text, so 4 finds '4'; an unknown or missing code gets the blue plate.
 */
export const getPlateColorStyle = (code: number | string | null | undefined) =>
  PLATE_COLOR_STYLES.find(([codes]) => codes.includes(asText(code)))?.[1] ?? BLUE_PLATE

/** As it stands on the vehicle: "苏E·12345". */
export function formatPlateNumber(plateNo: string | null | undefined) {
  const text = asText(plateNo)
  // Two characters or fewer stay without a dot, so '苏E' doesn't end in one.
  return text.length > 2 ? `${text.slice(0, 2)}·${text.slice(2)}` : text
}
