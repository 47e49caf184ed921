import type { OutsideRoutes } from '../server/world'

/** The analytics collector and the service that tells a caller its public address. */
const routes: OutsideRoutes = (app, world) => {
  app.all('/analytics/*', async ({ req, text }) => {
    const body = await req.text()
    world.recorded.push({ path: req.path, query: req.query(), body: parseJson(body) })
    return text('')
  })
  app.get('/recorded', context => context.json(world.recorded))
  app.get('/ip', context => context.text('203.0.113.7'))
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export default routes
