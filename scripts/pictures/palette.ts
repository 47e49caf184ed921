/** As many as one byte tells apart. */
const MOST = 256
const CHANNELS = [0, 1, 2, 3]

interface Colour {
  /** Red, green, blue and opacity. */
  channels: number[]
  /** How many pixels have it. */
  count: number
  packed: number
}

const channelsOf = (packed: number) => CHANNELS.map(channel => (packed >>> (channel * 8)) & 255)

const sumOf = (colours: Colour[], term: (colour: Colour) => number) =>
  colours.reduce((sum, colour) => sum + term(colour) * colour.count, 0)

/** A group of colours, and the channel in which they differ most. */
function measured(colours: Colour[]) {
  const count = sumOf(colours, () => 1)
  const means = CHANNELS.map(channel => sumOf(colours, ({ channels }) => channels[channel]!) / count)
  const spreads = CHANNELS.map(channel =>
    sumOf(colours, ({ channels }) => (channels[channel]! - means[channel]!) ** 2),
  )
  const spread = Math.max(...spreads)
  return { colours, means, spread, widest: spreads.indexOf(spread) }
}

/** Brings a picture down to 256 colours, each the mean of those that it replaces. */
export function reduceColours(pixels: Uint32Array) {
  const counts = new Map<number, number>()
  for (const packed of pixels) counts.set(packed, (counts.get(packed) ?? 0) + 1)
  const groups = [
    measured([...counts].map(([packed, count]) => ({ packed, count, channels: channelsOf(packed) }))),
  ]
  while (groups.length < MOST) {
    const broadest = groups.reduce((one, other) => (other.spread > one.spread ? other : one))
    if (!broadest.spread) break
    const { colours, means, widest } = broadest
    const isLow = ({ channels }: Colour) => channels[widest]! <= means[widest]!
    groups.splice(
      groups.indexOf(broadest),
      1,
      measured(colours.filter(isLow)),
      measured(colours.filter(colour => !isLow(colour))),
    )
  }
  const numbers = new Map(
    groups.flatMap(({ colours }, number) => colours.map(({ packed }) => [packed, number] as const)),
  )
  return {
    palette: groups.map(({ means }) => means.map(Math.round)),
    pixels: Uint8Array.from(pixels, packed => numbers.get(packed)!),
  }
}
