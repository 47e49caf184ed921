import { html } from 'hono/html'
import { faceChecks } from '../../areas/marketing/face-checks'
import type { OutsideRoutes } from '../../server/world'
import { h5Page } from '../h5-page'

/** The service that checks faces. The activity site reports to it; a browser may also come to its own page. */
const routes: OutsideRoutes = (app, world) => {
  app.get('/h5/face-check', context => {
    const action = `/h5/face-check/result${new URL(context.req.url).search || '?'}&status=`
    const choices = html`<h1>人脸识别</h1>
      <form method="post">
        <button formaction="${action}success">识别成功</button>
        <button formaction="${action}failed">识别失败</button>
      </form>`
    return context.html(h5Page('人脸识别', choices))
  })

  app.post('/h5/face-check/result', context => {
    const { serialNumber = '', status, backUrl } = context.req.query()
    const check = world.of(faceChecks).get(serialNumber)
    if (check) check.hasPassed ??= status === 'success'
    return backUrl ? context.redirect(`${backUrl}?scene=callback`) : context.text('ok')
  })
}

export default routes
