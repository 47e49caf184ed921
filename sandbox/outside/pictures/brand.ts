/*
 * Makes two square pictures with a white icon on a gradient, each drawn only when its returned
 * function is called.
 */
import { box, colour, glyph, gradient, svg } from './look'
import type { Drawing } from './look'

/** The mark of one of the platform's apps. */
export const logo =
  (name: string, from: string, to: string): Drawing =>
  () =>
    svg(
      176,
      176,
      gradient('logo', [from, to], 45) +
        box(0, 0, 176, 176, 40, 'fill="url(#logo)"') +
        glyph(name, colour.white, 88, 88, 120, 1.75),
    )

/**
 * The icon's box reaches from 24 to 132, past the foot of the picture, and the round clip trims
 * it.
 */
export const portrait =
  (from: string, to: string): Drawing =>
  () =>
    svg(
      128,
      128,
      gradient('portrait', [from, to]) +
        '<clipPath id="round"><circle cx="64" cy="64" r="64"/></clipPath>' +
        `<g clip-path="url(#round)"><path d="M0 0H128V128H0Z" fill="url(#portrait)"/>${glyph('user-filled', colour.white, 64, 78, 108)}</g>`,
    )
