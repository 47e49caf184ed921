import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'

/** Adds routes below /api/v1. They are reached only with the app's secret and a login: `context.var.user`. */
export type GatewayRoutes = (app: Gateway, world: World) => void

export type Gateway = Hono<{ Bindings: HttpBindings; Variables: { user: Account } }>

export const APP = { id: 'sandbox', secret: 'sandbox-secret' }

/** The gateway's envelope around a success. */
export const wrapped = <Payload>(data: Payload) => ({ code: 0, message: 'ok', data })

/** Who the user is to the gateway. */
export const identityOf = ({ company, employee, loginId, person }: Account) => ({
  companyId: (company ?? person?.business)?.companyId,
  tenantId: 'krvo',
  operatorId: employee?.operatorId ?? loginId,
})
