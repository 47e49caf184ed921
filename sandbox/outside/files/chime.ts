import type { OutsideRoutes } from '../../server/world'

const RATE = 8000

/** One fading tone of a second, as 8-bit mono WAV. */
function chime() {
  const samples = Array.from(
    { length: RATE },
    (_, at) => 128 + 40 * (1 - at / RATE) * Math.sin((at * 2 * Math.PI * 660) / RATE),
  )
  const head = Buffer.from('RIFF....WAVEfmt ....................data....')
  head.writeUInt32LE(36 + RATE, 4)
  head.writeUInt32LE(16, 16)
  for (const [place, value] of [
    [20, 1],
    [22, 1],
    [32, 1],
    [34, 8],
  ])
    head.writeUInt16LE(value, place)
  for (const place of [24, 28, 40]) head.writeUInt32LE(RATE, place)
  return new Uint8Array([...head, ...samples])
}

/** The sandbox has no voice: a message that is read aloud chimes. */
const routes: OutsideRoutes = app => {
  app.get('/speech/chime.wav', context => context.body(chime(), 200, { 'content-type': 'audio/wav' }))
}

export default routes
