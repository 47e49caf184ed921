/*
 * Draws the pictures for empty lists, and a pile of crates. `stage` and `sheet` are markup made
 * once on import, in the 300 by 225 space that `empty` and `staged` share. `staged` centres its
 * picture on x 150 and stands it on y 194: at 170 by 102 it starts at 65, 92.
 */
import { box, circle, colour, fill, glyph, gradient, inset, svg } from './look'
import type { Drawing } from './look'

const outline = `${fill(colour.white)} stroke="${colour.faint}" stroke-width="3"`

const stage =
  gradient('stage', ['#FFEBD6', '#FFF7EE00']) +
  circle(150, 104, 84, 'fill="url(#stage)"') +
  `<ellipse cx="150" cy="190" rx="96" ry="8" fill="${colour.ink}" fill-opacity=".05"/>` +
  `<g stroke="${colour.brand}" stroke-width="3" stroke-linecap="round" opacity=".45"><path d="M52 72v12M46 78h12M248 44v10M243 49h10"/></g>` +
  circle(236, 96, 4, `stroke="${colour.faint}" stroke-width="3"`) +
  circle(70, 128, 4, fill(colour.faint))

/**
 * The tilted sheet comes first and so lies behind the straight one; the last line of writing is
 * shorter, like the end of a paragraph.
 */
const sheet =
  `<g transform="rotate(-7 140 120)">${box(92, 52, 92, 124, 10, outline)}</g>` +
  box(104, 50, 96, 136, 10, outline) +
  box(120, 72, 40, 8, 4, fill(colour.brand, 0.35)) +
  [94, 112, 130].map((y, n) => box(120, y, n === 2 ? 34 : 62, 6, 3, fill(colour.line))).join('')

/** What an empty list shows: a sheet of paper and, in front of it, an icon for what is missing. */
export const empty =
  (name: string): Drawing =>
  () =>
    svg(
      300,
      225,
      stage +
        sheet +
        circle(196, 158, 32, `${fill(colour.white)} stroke="${colour.brand}" stroke-width="3"`) +
        glyph(name, colour.brand, 196, 158, 36, 2),
    )

/** The same stage with one picture on it. */
export const staged =
  (picture: Drawing, width = 200, height = 100): Drawing =>
  () =>
    svg(300, 225, stage + inset(picture, 150 - width / 2, 194 - height, width, height))

/**
 * The tape is 14 wide and starts at 21, which leaves 21 on its other side of the 56.
 */
const crate = (x: number, y: number, tint: string) =>
  box(x, y, 56, 46, 4, `${fill(tint)} stroke="${colour.text}" stroke-width="3"`) +
  `<path d="M${x + 21} ${y}v14h14v-14" stroke="${colour.text}" stroke-width="3" stroke-linejoin="round"/>`

/**
 * The upper row is moved by 30, half the distance between crates, so each stands over a gap.
 */
export const crates: Drawing = () =>
  svg(
    200,
    120,
    crate(12, 62, colour.white) +
      crate(72, 62, '#FFE4C7') +
      crate(132, 62, colour.white) +
      crate(42, 14, colour.white) +
      crate(102, 14, colour.brand) +
      `<path d="M6 111h188" stroke="${colour.text}" stroke-width="3" stroke-linecap="round"/>`,
  )
