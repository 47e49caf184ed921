/*
 * Sends signed requests to the sandbox server and returns its answers as they come. A client keeps
 * one token in its closure: logging in or `useToken` sets it, and each later call sends it both in
 * the header and in the signed fields. `fromElsewhere` stands apart from the client and changes
 * how servers in the same process see the connections made while a request runs.
 */
import { createCipheriv } from 'node:crypto'
import { subscribe, unsubscribe } from 'node:diagnostics_channel'
import type { Socket } from 'node:net'
import { signature } from './server/signature'

export interface Envelope<Model> {
  succeed: boolean
  code: string
  message: string
  total: number
  model: Model
}

export type Client = ReturnType<typeof createClient>

/** Calls the platform as the app does, for tests. Shortcuts are those of the areas: "S /path" and "P /path". */
export function createClient(url: string) {
  let token = ''

  async function call<Model>(path: string, fields: Record<string, unknown> = {}): Promise<Envelope<Model>> {
    // The signature covers just these three values. The caller's fields are added after it in the
    // body, so one of the same name replaces the signed value or the signature itself.
    const signed = { app_platform: 'client_android', client_timestamp: `${Date.now()}`, passport: token }
    // 'S /a' becomes '/gateway/pvx-shipper/a'. A path without a shortcut is sent as it stands.
    const address = path.replace(/^S /, '/gateway/pvx-shipper').replace(/^P /, '/gateway/pvx-pub')
    const response = await fetch(url + address, {
      method: 'POST',
      headers: { 'content-type': 'application/json', systype: '46', authorization: token },
      body: JSON.stringify({ ...signed, sign: signature(signed), ...fields }),
    })
    // The HTTP status isn't looked at: a refusal comes back as an envelope for the test to
    // inspect, and an answer that isn't JSON rejects.
    return (await response.json()) as Envelope<Model>
  }

  return {
    call,
    useToken(next: string) {
      token = next
    },
    async logIn(
      account: string,
      password: string,
      picture: { verifyUuid?: string; verifyCode?: string } = {},
    ) {
      // ECB takes no initialisation vector, hence null, and AES-128 needs a key of exactly 16
      // bytes.
      const cipher = createCipheriv('aes-128-ecb', 'sandbox-aes-key1', null)
      const encrypted = cipher.update(password, 'utf8', 'base64') + cipher.final('base64')
      const answer = await call<{ token: string; revokedStatus: number } | null>(
        'P /account-login/by-password',
        {
          account,
          password: encrypted,
          ...picture,
        },
      )
      // A failed login brings no token, and the client then keeps the one it had.
      token = answer.model?.token ?? token
      return answer
    },
  }
}

/** What a test asks meanwhile comes from another machine of the network, as far as its own servers can tell. */
export async function fromElsewhere<Answer>(ask: () => Promise<Answer>) {
  // An own property on the socket hides the `remoteAddress` getter of its prototype. It touches
  // just connections accepted while subscribed, so one that was already open keeps its address.
  const move = (message: unknown) =>
    Object.defineProperty((message as { socket: Socket }).socket, 'remoteAddress', { value: '192.168.1.9' })
  subscribe('net.server.socket', move)
  return ask().finally(() => unsubscribe('net.server.socket', move))
}
