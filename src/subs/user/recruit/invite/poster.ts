/*
 * Draws the poster of an invitation: it fetches a mini program code for the inviter and lays it in
 * a white card over the artwork.
 */
import { generateUnlimitedQrCode } from '@/api/marketing/mini-program-codes'
import { settings } from '@/configs/settings'
import { column, image } from '@/kit/poster/elements'
import type { Fill } from '@/kit/poster/types'
import { RECRUIT_POSTER_BG } from '@/static/remote-pictures'
import { transitPage } from '../pages'

const SIZE = { width: 524, height: 856 }
/** Shows where the artwork doesn't come. */
const GROUND: Fill = {
  to: 'bottom',
  stops: [
    [0, '#ff0013'],
    [0.5, '#f63b36'],
    [1, '#fe2538'],
  ],
}

async function loadCode(identifyCode: string) {
  // The inviter's code travels as `scene`. The page goes without its leading slash, as the mini
  // program platform expects, and `checkPath: false` lets a code be made for a page that isn't
  // released yet.
  const { model } = await generateUnlimitedQrCode({
    appId: settings.miniProgramId,
    scene: identifyCode,
    envVersion: settings.mode === 'prod' ? 'release' : 'develop',
    page: transitPage.path.slice(1),
    width: 430,
    checkPath: false,
  })
  const png = model?.[0]?.imageBase64
  // Fails here rather than draw a poster that leads nobody to the inviter.
  if (!png) throw new Error('The platform made no code')
  return `data:image/png;base64,${png}`
}

/** The campaign's artwork, which holds all the words, with the code that leads to the inviter. */
export async function drawInvitation(identifyCode: string, shareImage?: string) {
  // The code and the drawing module load side by side, and the module is fetched only when a
  // poster is wanted.
  const [code, { drawPoster }] = await Promise.all([loadCode(identifyCode), import('@/kit/poster/draw')])
  // The white card is exactly as wide as the code with its padding: 184 + 2 × 8 = 200.
  return drawPoster(
    column(
      { ...SIZE, radius: 16, background: GROUND },
      image(shareImage || RECRUIT_POSTER_BG, { ...SIZE, at: { top: 0, left: 0 } }),
      column(
        { width: 200, padding: 8, radius: 12, background: '#fff', at: { bottom: 90 } },
        image(code, { width: 184, height: 184 }),
      ),
    ),
  )
}
