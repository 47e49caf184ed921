import { colour, svg } from './look'
import type { Drawing } from './look'

const codeRows =
  '18ltr mxj5 wpjx wqql wrj1 mvr5 18prz 0 twcy pg9b 4r3k 149t5 hf31 5y3 18o55 mwmy wtm4 wppm wr7t mw8f 18q9p'

/** A QR code that reads "CUSTOMER SERVICE": 21 rows of 21 bits, each row as a number to the base 36. */
export const code: Drawing = () => {
  const rows = codeRows.split(' ').map(row => Number.parseInt(row, 36).toString(2).padStart(21, '0'))
  const dots = rows.flatMap((row, y) => [...row].map((bit, x) => (bit === '1' ? `M${x} ${y}h1v1h-1z` : '')))
  return svg(
    280,
    280,
    `<path d="M0 0H280V280H0Z" fill="#FFF"/><path transform="translate(35 35) scale(10)" d="${dots.join('')}" fill="${colour.ink}"/>`,
  )
}
