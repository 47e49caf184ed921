/*
 * Draws trucks, a van and the outline for no vehicle, all on 240 by 120, so that one can replace
 * another without a jump. `truck` looks up a load by its key and paints ground, load, chassis, cab
 * and wheels in that order, so the wheels cover the chassis. The loads are strings made on import
 * from the helpers above them, which must therefore stay above. A new key in `loads` is at once a
 * value that `truck` accepts.
 */
import { colour, fill, glyph, svg } from './look'
import type { Drawing } from './look'

const line = `stroke="${colour.text}" stroke-width="3" stroke-linejoin="round" stroke-linecap="round"`
const white = fill(colour.white)
/**
 * `paint` is a whole attribute, as `fill` returns it, not a bare colour.
 */
const path = (d: string, paint = white) => `<path d="${d}" ${paint} ${line}/>`
const strokes = (d: string) => `<path d="${d}" ${line} opacity=".35"/>`
/**
 * With its outline a wheel reaches down to 103.5, onto the shadow at 103. `map` also passes an
 * index, which is ignored here.
 */
const wheel = (x: number) =>
  `<circle cx="${x}" cy="92" r="10" ${white} ${line}/><circle cx="${x}" cy="92" r="2.5" fill="${colour.text}"/>`

/** Where a load begins. */
const left = 14

/** Height 28 to 80, up to 176; the cab stands to the right of it. */
const loads = {
  box: path(`M${left} 28H176V80H${left}Z`) + strokes(`M${left + 12} 40V68M164 40V68`),
  container:
    path(`M${left} 28H176V80H${left}Z`, fill('#FFE4C7')) +
    strokes(
      Array.from({ length: Math.floor((166 - left) / 12) }, (_, n) => `M${left + 12 + n * 12} 36V72`).join(
        '',
      ),
    ),
  cold:
    path(`M${left} 28H176V80H${left}Z`, fill('#E8F3FF')) +
    path('M176 28h11v9h-11z', fill('#E8F3FF')) +
    glyph('snowflake', colour.blue, (left + 176) / 2, 54, 32, 2.2),
  fence:
    path(`M${left} 40H176V80H${left}Z`) +
    `<path d="M${left} 53H176M${left} 66H176${Array.from({ length: Math.floor((170 - left) / 24) }, (_, n) => `M${left + 24 + n * 24} 40V80`).join('')}" ${line}/>`,
  flat: path(`M${left} 72H176V80H${left}Z`, fill('#FFE4C7')) + path('M170 44h6v28h-6z'),
  low: path(`M${left} 80V72H132L142 60H176V68H148L138 80Z`, fill('#FFE4C7')) + path(`M${left + 2} 72l-8-20`),
  tank:
    path(`M${left + 22} 30H154a22 24 0 0 1 0 48H${left + 22}a22 24 0 0 1 0-48Z`, fill('#E8F3FF')) +
    path(`M${(left + 176) / 2 - 12} 24h24v6h-24z`) +
    strokes(`M${left + 40} 32V76M136 32V76`),
  any:
    `<path d="M${left} 28H176V80H${left}Z" ${fill(colour.white, 0.6)} ${line} stroke-dasharray="7 8"/>` +
    glyph('dots', colour.grey, (left + 176) / 2, 54, 40, 2),
}

/**
 * Starts at 182, 6 to the right of the loads, and ends at 224, as far as the chassis goes. Its
 * lower edge at 80 is the chassis's upper one, so move them together.
 */
const cab =
  path('M182 80V46a5 5 0 0 1 5-5h18a8 8 0 0 1 7 4l11 18a8 8 0 0 1 1 4V80Z', fill(colour.brand)) +
  path('M192 50h12l9 14h-21z')
const ground = `<ellipse cx="120" cy="103" rx="112" ry="6" fill="${colour.ink}" fill-opacity=".06"/>`

/** A truck seen from its side. */
export const truck =
  (load: keyof typeof loads): Drawing =>
  () =>
    svg(
      240,
      120,
      ground + loads[load] + path(`M${left} 80H224V86H${left}Z`) + cab + [36, 60, 204].map(wheel).join(''),
    )

/**
 * The body goes down to 86 by itself because a van gets no separate chassis; its wheels stand at
 * 72 and 172.
 */
export const van: Drawing = () =>
  svg(
    240,
    120,
    ground +
      path(
        'M40 86V46a14 14 0 0 1 14-14H146a16 16 0 0 1 13 7l17 22 16 4a10 10 0 0 1 8 10V86Z',
        fill(colour.brand),
      ) +
      path('M52 44h34v18H52zM94 44h34v18H94zM136 44h10l13 18h-23z') +
      [72, 172].map(wheel).join(''),
  )

/**
 * Follows the outline of `truck`, but load and cab go down to 86, since no chassis is drawn under
 * them. The plus stands at x 95, the middle of the load between 14 and 176.
 */
export const noVehicle: Drawing = () =>
  svg(
    240,
    120,
    `${ground}<g fill="${colour.page}" stroke="${colour.faint}" stroke-width="3" stroke-linejoin="round" stroke-dasharray="7 7"><path d="M14 28H176V86H14Z"/><path d="M182 86V46a5 5 0 0 1 5-5h18a8 8 0 0 1 7 4l11 18a8 8 0 0 1 1 4V86Z"/><circle cx="48" cy="92" r="10"/><circle cx="204" cy="92" r="10"/></g>${glyph('plus', colour.grey, 95, 56, 32)}`,
  )
