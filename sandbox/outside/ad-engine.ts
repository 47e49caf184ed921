/*
 * Answers the app's ad queries from a fixed table of bookings. A query hands its slot id to adOf,
 * which builds one image ad from the booking, and validation checks a slot and a material against
 * the same table. Error reports are acknowledged and dropped.
 */
import type { AdData, AdQueryBody } from '../../src/api/marketing/ad-engine/index'
import { HOME_SLOT, SPLASH_SLOT } from '../areas/marketing/placements'
import type { OutsideRoutes } from '../server/world'

/** What advertisers have booked. Every other slot stays empty. */
const BOOKINGS = [
  { adSlotId: HOME_SLOT, adSlotType: 'banner', picture: 'tall-fuel', materialId: '9101' },
  { adSlotId: SPLASH_SLOT, adSlotType: 'splash', picture: 'start-fuel', materialId: '9102' },
]

/**
 * An unbooked slot gets an error in ext and no materials, but the route still answers with code
 * 200.
 */
function adOf(slotId: string, outsideUrl: string): AdData {
  const booking = BOOKINGS.find(({ adSlotId }) => adSlotId === slotId)
  if (!booking) return { ext: { errCode: '1001', errMsg: '无广告' } }
  // The slot's id and type go into the answer itself, the rest into its material: 'tall-fuel'
  // becomes /assets/banners/tall-fuel.png.
  const { picture, materialId, ...slot } = booking
  const material = {
    url: `${outsideUrl}/assets/banners/${picture}.png`,
    jumpUrl: `${outsideUrl}/h5/campaign/app/index.html?from=ad&plan=901#/pages/benefit-center/benefit-tab/index`,
    materialType: 'image',
    planId: '901',
    materialId,
  }
  return { ...slot, neFeedbackType: '12', materials: [material] }
}

/** The ad engine. It knows no login. */
const routes: OutsideRoutes = (app, world) => {
  app.post('/tarnwel-engine/engine/v2/ad-query', async ({ req, json }) => {
    const { slot } = await req.json<AdQueryBody>()
    return json({ code: 200, model: adOf(slot.slotId, world.outsideUrl) })
  })
  // Both ids must come from the same booking; a booked slot with another booking's material gives
  // false.
  app.post('/tarnwel-engine/engine/v2/ad-validate', async ({ req, json }) => {
    const { slotId, materialId } = await req.json<{ slotId: string; materialId: string }>()
    return json({
      code: 200,
      model: BOOKINGS.some(ad => ad.adSlotId === slotId && ad.materialId === materialId),
    })
  })
  app.post('/tarnwel-engine/engine/v1/sdk-error-report', ({ json }) => json({ code: 200, model: true }))
}

export default routes
