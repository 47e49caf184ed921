import type { OutsideRoutes } from '../../server/world'
import { pictureAt } from './draw'

/** The asset hosts: every picture that the app knows by an address is drawn. */
const routes: OutsideRoutes = app => {
  app.get('/:host{assets|static-assets}/*', (context, next) => {
    if (context.req.path.endsWith('.json')) return next()
    const { type, content } = pictureAt(context.req.path.replace(/^\/[\w-]+/, ''))
    return context.body(content, 200, { 'content-type': type, 'cache-control': 'max-age=86400' })
  })
}

export default routes
