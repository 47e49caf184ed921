import files, { fileAt } from '../../areas/pictures/files'
import type { OutsideRoutes } from '../../server/world'

/** The object storage: takes bytes at the addresses that the platform has signed, and shows them to everybody. */
const routes: OutsideRoutes = (app, world) => {
  const fileOf = (url: string) => {
    const key = decodeURIComponent(new URL(url).pathname).replace(/^\/(storage|assets(\/dev|\/uat)?)\//, '')
    return fileAt(world.of(files), key)
  }

  app.put('/storage/*', async ({ req, text }) => {
    const file = fileOf(req.url)
    if (!file) return text('the address was not signed', 403)
    if (req.header('content-type') !== file.contentType) return text('signed for another content type', 403)
    file.bytes = new Uint8Array(await req.arrayBuffer())
    return text('')
  })

  // The asset host shows the platform's own resources, too.
  app.on('GET', ['/storage/*', '/assets/:file{.+\\.json}'], context => {
    const file = fileOf(context.req.url)
    if (!file?.bytes) return context.text('no such file', 404)
    return context.body(file.bytes, 200, { 'content-type': file.contentType })
  })
}

export default routes
