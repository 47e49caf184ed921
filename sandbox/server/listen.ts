import { createServer } from 'node:http'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'

export type Handler = (request: IncomingMessage, response: ServerResponse) => unknown

/** Takes over a connection that asks to become a web socket. */
export type Upgrade = (request: IncomingMessage, connection: Duplex, head: Buffer) => void

interface Listening {
  port: number
  onUpgrade: (take: Upgrade) => void
  close: () => Promise<void>
}

/** Whether it comes from this machine, whatever host it names. */
export const isFromHere = ({ socket }: IncomingMessage) =>
  /^(::ffff:)?127\.|^::1$/.test(socket.remoteAddress ?? '')

/** What follows "//" or "/\" is a host to `new URL`, which throws when it can't read that. */
const hasPath = ({ url = '' }: IncomingMessage) => /^\/(?![/\\])/.test(url)

export const isPortTaken = (error: unknown): error is { port: number } =>
  (error as NodeJS.ErrnoException).code === 'EADDRINUSE'

/**
 * Listens on both loopback addresses, so that "localhost" is this server whichever of them a browser takes. Port 0
 * is a free one. `network` is an address of this machine under which others reach it, too.
 */
export async function listen(port: number, onRequest: Handler, network?: string): Promise<Listening> {
  const servers = [await start(port, '127.0.0.1', onRequest)]
  const taken = (servers[0]!.address() as AddressInfo).port
  // A server lets go of these, but waits for them when it closes.
  const upgraded = new Set<Duplex>()
  async function close() {
    for (const connection of upgraded) connection.destroy()
    await Promise.all(servers.map(stop))
  }
  function onUpgrade(take: Upgrade) {
    for (const server of servers) {
      server.on('upgrade', (request, connection, head) => {
        if (!hasPath(request)) return connection.destroy()
        upgraded.add(connection)
        connection.on('error', () => connection.destroy()).on('close', () => upgraded.delete(connection))
        take(request, connection, head)
      })
    }
  }
  try {
    if (network) servers.push(await start(taken, network, onRequest))
    servers.push(...(await start(taken, '::1', onRequest).then(server => [server], ignoreMissingIpv6)))
  } catch (error) {
    await close()
    // A port that is free on one address may be taken on the other.
    if (port === 0 && isPortTaken(error)) return listen(0, onRequest, network)
    throw error
  }
  return { port: taken, onUpgrade, close }
}

function ignoreMissingIpv6(error: NodeJS.ErrnoException): Server[] {
  if (['EADDRNOTAVAIL', 'EAFNOSUPPORT'].includes(error.code ?? '')) return []
  throw error
}

const start = (port: number, host: string, onRequest: Handler) =>
  new Promise<Server>((resolve, reject) => {
    const server = createServer((request, response) =>
      hasPath(request) ? onRequest(request, response) : response.writeHead(400).end(),
    )
    server.once('error', reject).listen(port, host, () => resolve(server))
  })

const stop = (server: Server) =>
  new Promise<void>(resolve => {
    server.close(() => resolve())
    server.closeAllConnections()
  })
