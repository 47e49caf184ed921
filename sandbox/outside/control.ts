import { fail, Refusal } from '../answer'
import type { OutsideRoutes } from '../server/world'

/**
 * Makes things go wrong, for tests and for people who want to see what the app does then:
 *
 *   /control/fail?path=/dict/&status=500&times=2   the next two requests whose path holds "/dict/" answer 500
 *   /control/fail?path=/dict/&delay=5000           the next one answers after five seconds
 *   /control/fail?path=switch-org&lose=1           the next one is performed, but its answer never arrives
 *   /control/fail?path=cancel&refuse=不可取消&code=X1   the next one is refused with this message and code
 *   /control/fail?path=get-user-info&model={}      the next one isn't performed and succeeds with this JSON
 *   /control/fail?path=region_all&status=500       the outside world fails as well
 *   /control/heal                                  the faults that are still to come are called off
 *   /control/end-sessions?account=13800000001      the tokens of this person are dead; without `account` all are
 *   /control/company?companyId=61001&businessLicenseStatus=6   changes what the platform says about a company
 *   /control/reset                                 everything is as it was at the start
 *
 * Areas add their own with `control(name, …)`.
 */
const routes: OutsideRoutes = (app, world) => {
  app.get('/control/fail', context => {
    const { path = '', status, delay, lose, refuse, code, model, times = '1' } = context.req.query()
    world.faults.push({
      path,
      times: Number(times),
      status: status ? Number(status) : undefined,
      delay: delay ? Number(delay) : undefined,
      isLost: Boolean(lose),
      refusal: refuse ? fail(refuse, code) : undefined,
      model: model ? JSON.parse(model) : undefined,
    })
    return context.text('ok')
  })

  app.get('/control/heal', context => {
    world.faults.length = 0
    return context.text('ok')
  })

  app.get('/control/end-sessions', context => {
    const phone = context.req.query('account')
    for (const [token, { person }] of world.people.sessions) {
      if (!phone || person?.phone === phone) world.people.sessions.delete(token)
    }
    return context.text('ok')
  })

  app.get('/control/company', context => {
    const { companyId, ...status } = context.req.query()
    const company = world.people.companies.find(company => company.companyId === companyId)
    if (!company) return context.text('no such company', 404)
    Object.assign(company.status, status)
    return context.text('ok')
  })

  for (const area of world.platform.areas) {
    for (const [name, run] of area.controls) {
      app.get(`/control/${name}`, context => {
        const { of, people, url: appUrl, outsideUrl } = world
        try {
          run({ query: context.req.query(), state: of(area), of, people, appUrl, outsideUrl })
        } catch (error) {
          if (error instanceof Refusal) return context.text(error.message, 409)
          throw error
        }
        return context.text('ok')
      })
    }
  }

  app.get('/control/reset', context => {
    world.reset()
    return context.text('ok')
  })
}

export default routes
