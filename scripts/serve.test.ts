// @vitest-environment node
import { subscribe, unsubscribe } from 'node:diagnostics_channel'
import { get } from 'node:http'
import type { Socket } from 'node:net'
import { expect, test } from 'vitest'
import { serveApp } from './serve'

test('only this machine opens a source in its editor', async () => {
  const { url, close } = await serveApp({ from: 'sources' })
  /** Without a file the editor only complains. */
  const openEditor = () =>
    new Promise(resolve =>
      get(`${url}/__open-in-editor`, { agent: false }, answer => resolve(answer.resume().statusCode)),
    )
  const comeFromElsewhere = (message: unknown) =>
    Object.defineProperty((message as { socket: Socket }).socket, 'remoteAddress', { value: '192.168.1.9' })

  const fromHere = await openEditor()
  subscribe('net.server.socket', comeFromElsewhere)
  const fromElsewhere = await openEditor()
  unsubscribe('net.server.socket', comeFromElsewhere)
  await close()
  expect([fromHere, fromElsewhere]).toEqual([500, 403])
})
