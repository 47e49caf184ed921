/*
 * Draws photos of a weighing from nothing but their key. `roadPhotoKey` writes plate, weights and
 * time into a path, and `drawRoadPhoto` reads them back and draws either the lorry or a paper
 * slip. The key's template and the pattern `KEY` must therefore change together.
 */
import { box, circle, colour, fill, gradient, svg, text } from './look'

// A photo's key holds all that it shows, so nothing is drawn or stored before somebody looks at it.
const KEY = /^road-photos\/(ticket|vehicle|papers)\/([\p{L}\d]+)\/(\d+)-(\d+)-(\d+)\.svg$/u

/** Weights are in kg. */
interface Weighed {
  plate: string
  gross: number
  net: number
  /**
   * Goes into the key as milliseconds, so the same weighing gives the same key.
   */
  at: Date
}

/**
 * Only a plate of letters and digits and whole weights from 0 up give a key that `KEY` accepts; a
 * space or a decimal point makes `drawRoadPhoto` return undefined.
 */
export const roadPhotoKey = (subject: 'ticket' | 'vehicle' | 'papers', { plate, gross, net, at }: Weighed) =>
  `road-photos/${subject}/${plate}/${gross}-${net}-${at.getTime()}.svg`

const backdrop = (stops: string[]) => gradient('back', stops) + box(0, 0, 800, 600, 0, 'fill="url(#back)"')

const SLIPS = { ticket: ['过磅单', '磅房专用'], papers: ['签收回单', '货已收讫'] }

/**
 * The empty weight isn't in the key but is worked out: gross 42000 and net 28000 show 14000 kg.
 * The Swedish locale writes a date as year-month-day and time, and 16 characters keep it up to the
 * minute, in the time zone of the process.
 */
function slip([title, stamp]: string[], { plate, gross, net, at }: Weighed) {
  const rows = [
    ['车号', plate],
    ['毛重', `${gross} kg`],
    ['皮重', `${gross - net} kg`],
    ['净重', `${net} kg`],
    ['时间', at.toLocaleString('sv').slice(0, 16)],
  ].map(([label, value], row) => {
    // Five rows end at 470 with their rule at 504, inside the paper that ends at 550.
    const y = 190 + row * 70
    return (
      text(label, 150, y, { size: 30, tint: colour.text, anchor: 'start' }) +
      text(value, 280, y, { size: 34, tint: colour.ink, anchor: 'start', bold: label === '净重' }) +
      box(150, y + 34, 500, 2, 0, fill(colour.faint))
    )
  })
  const paper =
    box(110, 50, 580, 500, 6, fill('#FFFDF8')) +
    text(title, 400, 110, { size: 44, tint: colour.ink, bold: true }) +
    rows.join('') +
    `<g opacity=".55">${circle(590, 370, 62, `stroke="${colour.red}" stroke-width="5"`)}` +
    `${text(stamp, 590, 370, { size: 24, tint: colour.red, bold: true })}</g>`
  return `${backdrop(['#B9A58C', '#8F7B64'])}<g transform="rotate(-2 400 300)">${paper}</g>`
}

/** A lorry on the weighbridge, seen from the front. */
const vehicle = ({ plate }: Weighed) =>
  backdrop(['#CFE3FF', '#F3F8FF']) +
  box(0, 470, 800, 130, 0, fill(colour.faint)) +
  box(130, 500, 540, 36, 4, fill(colour.grey)) +
  box(215, 90, 370, 200, 10, fill(colour.text)) +
  [240, 490].map(x => box(x, 420, 70, 86, 14, fill(colour.ink))).join('') +
  box(230, 140, 340, 320, 32, fill(colour.brand)) +
  box(258, 170, 284, 120, 16, fill('#DCEAFF')) +
  box(330, 316, 140, 56, 8, fill(colour.ink, 0.7)) +
  [280, 520].map(x => circle(x, 344, 22, fill('#FFF7E8'))).join('') +
  box(305, 394, 190, 50, 6, fill('#FADC19')) +
  text(plate, 400, 419, { size: 32, tint: colour.ink, bold: true })

/** What a driver has photographed at a weighbridge; undefined for any other key. */
export function drawRoadPhoto(key: string) {
  // `exec` gives null for a foreign key; the empty list turns that into an undefined subject.
  const [, subject, plate, gross, net, time] = KEY.exec(key) ?? []
  if (!subject) return undefined
  const weighed = { plate, gross: Number(gross), net: Number(net), at: new Date(Number(time)) }
  return svg(
    800,
    600,
    subject === 'vehicle' ? vehicle(weighed) : slip(SLIPS[subject as keyof typeof SLIPS], weighed),
  )
}
