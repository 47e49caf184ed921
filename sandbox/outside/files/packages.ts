import type { OutsideRoutes } from '../../server/world'

/** An archive without a file in it: no phone installs it. */
const EMPTY_ARCHIVE = Buffer.from('504b0506'.padEnd(44, '0'), 'hex')

const routes: OutsideRoutes = app => {
  app.get('/packages/:file{.+\\.apk}', context =>
    context.body(EMPTY_ARCHIVE, 200, { 'content-type': 'application/vnd.android.package-archive' }),
  )
}

export default routes
