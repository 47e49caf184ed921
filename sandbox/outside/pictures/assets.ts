import type { OutsideRoutes } from '../../server/world'
import { drawPicture } from './draw'

/** The asset hosts: every picture that the app knows by an address is drawn. */
const routes: OutsideRoutes = app => {
  app.get('/:host{assets|static-assets}/*', (context, next) => {
    if (context.req.path.endsWith('.json')) return next()
    const picture = drawPicture(context.req.path.replace(/^\/[\w-]+/, ''))
    return context.body(picture, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' })
  })
}

export default routes
