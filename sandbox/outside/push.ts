import { streamSSE } from 'hono/streaming'
import { takePushMessages } from '../areas/platform/push-messages'
import type { OutsideRoutes } from '../server/world'

/** In ms. */
const LOOK_EVERY = 500

/** The push service: a phone listens under the id of its push client, and gets each message once. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/push', context =>
    streamSSE(context, async stream => {
      const clientId = context.req.query('clientId') ?? ''
      while (!stream.aborted) {
        for (const message of takePushMessages(world, clientId))
          await stream.writeSSE({ data: JSON.stringify(message) })
        await stream.sleep(LOOK_EVERY)
      }
    }),
  )
}

export default routes
