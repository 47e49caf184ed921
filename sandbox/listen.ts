import { createServer } from 'node:http'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'

export type Handler = (request: IncomingMessage, response: ServerResponse) => unknown

interface Listening {
  port: number
  close: () => Promise<void>
}

export const isPortTaken = (error: unknown) => (error as NodeJS.ErrnoException).code === 'EADDRINUSE'

/**
 * Listens on both loopback addresses, so that "localhost" is this server whichever of them a browser takes. Port 0
 * is a free one.
 */
export async function listen(port: number, onRequest: Handler): Promise<Listening> {
  const servers = [await start(port, '127.0.0.1', onRequest)]
  const taken = (servers[0]!.address() as AddressInfo).port
  const close = () => Promise.all(servers.map(stop)).then(() => {})
  try {
    servers.push(await start(taken, '::1', onRequest))
  } catch (error) {
    const hasNoIpv6 = ['EADDRNOTAVAIL', 'EAFNOSUPPORT'].includes((error as NodeJS.ErrnoException).code ?? '')
    if (!hasNoIpv6) {
      await close()
      // A port that is free on one address may be taken on the other.
      if (port === 0 && isPortTaken(error)) return listen(0, onRequest)
      throw error
    }
  }
  return { port: taken, close }
}

const start = (port: number, host: string, onRequest: Handler) =>
  new Promise<Server>((resolve, reject) => {
    const server = createServer(onRequest)
    server.once('error', reject).listen(port, host, () => resolve(server))
  })

const stop = (server: Server) =>
  new Promise<void>(resolve => {
    server.close(() => resolve())
    server.closeAllConnections()
  })
