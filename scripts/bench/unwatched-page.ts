/*
 * Opens a page in a browser context of its own and speaks to it by raw protocol messages, through
 * the browser's session instead of a Playwright page. Commands go out as numbered JSON strings,
 * and each answer finds its promise by that number.
 */
import type { Browser, CDPSession } from 'playwright-core'

interface Message {
  id?: number
  result?: unknown
  error?: { message: string }
}

/** A phone's page for measuring. Playwright watches its own pages, which lets them start a fifth slower. */
export async function openUnwatchedPage(browser: Browser) {
  const devTools = await browser.newBrowserCDPSession()
  const { browserContextId } = await devTools.send('Target.createBrowserContext')
  const { targetId } = await devTools.send('Target.createTarget', { url: 'about:blank', browserContextId })
  const { sessionId } = await devTools.send('Target.attachToTarget', { targetId })

  const waiting: ((message: Message) => void)[] = []
  devTools.on('Target.receivedMessageFromTarget', event => {
    const message = JSON.parse(event.message) as Message
    // Events carry no id and are passed over. The check is against undefined because 0 is the
    // first command's id.
    if (message.id !== undefined) waiting[message.id]?.(message)
  })
  const send = ((method: string, params: object = {}) =>
    new Promise<unknown>((resolve, reject) => {
      // push returns the new length, so the id is one less: the first command gets length 1 and id
      // 0, its own index in the list.
      const id = waiting.push(({ result, error }) =>
        error ? reject(new Error(error.message)) : resolve(result),
      )
      const message = JSON.stringify({ id: id - 1, method, params })
      devTools.send('Target.sendMessageToTarget', { sessionId, message }).catch(reject)
    })) as CDPSession['send']

  await send('Page.enable')
  await send('Emulation.setDeviceMetricsOverride', {
    width: 390,
    height: 844,
    deviceScaleFactor: 2,
    mobile: true,
  })

  return {
    send,
    /** Runs a function in the page; it sees nothing but its argument. */
    async evaluate<Argument, Result>(work: (argument: Argument) => Result, argument?: Argument) {
      // The function travels as source text, so variables around it don't exist in the page.
      // Without an argument the call reads `(undefined)`.
      const expression = `(${work})(${JSON.stringify(argument)})`
      const { result, exceptionDetails } = await send('Runtime.evaluate', {
        expression,
        awaitPromise: true,
        returnByValue: true,
      })
      // An error thrown in the page comes back as a normal answer, so it has to be thrown again
      // here.
      if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text)
      return result.value as Awaited<Result>
    },
    close: () => devTools.send('Target.disposeBrowserContext', { browserContextId }),
  }
}
