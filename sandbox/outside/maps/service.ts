/*
 * Puts the map queries under /map on the app: tips, places, addresses of points, regions and
 * driving routes. Each handler parses its query strings, passes plain values to a lookup and wraps
 * the result with status '1'. The key check is registered first, so it runs before every handler
 * here.
 */
import type { OutsideRoutes } from '../../server/world'
import { addressOf } from './address'
import { pointOf } from './geometry'
import { findRegions } from './regions'
import { roadBetween } from './road'
import { findPlaces, findTips } from './search'

const found = <Answer extends object>(answer: Answer) => ({ status: '1', info: 'OK', ...answer })
const refused = (info: string) => ({ status: '0', info })

/** The map service. It knows the places of its own table and tells everything else by them. */
const routes: OutsideRoutes = app => {
  const map = app.basePath('/map')

  // Any key will do, but there must be one.
  map.use(async (context, next) => {
    // A refusal is still an HTTP 200, so callers must look at the status in the body.
    if (!context.req.query('key')) return context.json(refused('INVALID_USER_KEY'))
    await next()
  })

  map.get('/v3/assistant/inputtips', context => {
    const { keywords = '', city = '', citylimit } = context.req.query()
    // Without citylimit=true the city is dropped and the search gets an empty area.
    return context.json(found({ tips: findTips(keywords.trim(), citylimit === 'true' ? city : '') }))
  })

  map.get('/v5/place/text', context => {
    const { keywords = '', page = '1', offset = '10' } = context.req.query()
    // Pages count from 1: page 3 with offset 10 takes the entries 20 to 29, and a page past the
    // end is an empty list.
    const start = (Number(page) - 1) * Number(offset)
    return context.json(found({ pois: findPlaces(keywords.trim()).slice(start, start + Number(offset)) }))
  })

  map.get('/v3/geocode/regeo', context => {
    const { location = '', batch, extensions } = context.req.query()
    const points = location.split('|').map(pointOf)
    // One unreadable point refuses the whole batch.
    if (!points.every(point => point !== undefined)) return context.json(refused('INVALID_PARAMS'))
    const addresses = points.map(point => addressOf(point, extensions === 'all'))
    return context.json(found(batch === 'true' ? { regeocodes: addresses } : { regeocode: addresses[0] }))
  })

  map.get('/v3/config/district', context => {
    const { keywords = '', subdistrict = '1' } = context.req.query()
    return context.json(found({ districts: findRegions(keywords.trim(), Number(subdistrict)) }))
  })

  map.get('/v3/direction/driving', context => {
    const origin = pointOf(context.req.query('origin'))
    const destination = pointOf(context.req.query('destination'))
    if (!origin || !destination) return context.json(refused('INVALID_PARAMS'))
    return context.json(found({ route: { paths: [roadBetween(origin, destination)] } }))
  })
}

export default routes
