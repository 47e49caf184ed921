// @vitest-environment node
import { get } from 'node:http'
import { expect, test } from 'vitest'
import { fromElsewhere } from '../sandbox/client'
import { serveApp } from './serve'

test('only this machine opens a source in its editor', async () => {
  const { url, close } = await serveApp({ from: 'sources' })
  /** Without a file the editor only complains. */
  const openEditor = () =>
    new Promise(resolve =>
      get(`${url}/__open-in-editor`, { agent: false }, answer => resolve(answer.resume().statusCode)),
    )
  // The first request gets past the guard to Vite, which answers 500 for want of a file; the
  // second is stopped with 403.
  const answers = [await openEditor(), await fromElsewhere(openEditor)]
  // Closed before the comparison, so that a failed one leaves no server running.
  await close()
  expect(answers).toEqual([500, 403])
})
