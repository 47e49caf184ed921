import { whileVisitingPhone } from '../app'
import { bus } from '../bus'
import { readFile } from '../files'
import { NotAvailable } from '../not-available'
import { tell, type ShareContent } from '../pages/page'
import { topPage } from '../pages/stack'

/** The phone's own share sheet. Rejects with a message that holds "abort" when the user closes it. */
export async function openShareSheet({ title, path = '' }: ShareContent) {
  if (!navigator.share) throw new NotAvailable('share sheet')
  await navigator.share({ title, url: `${location.origin}/#${path}` })
}

/** Asks the page on top what to share, and shares it. */
export async function sharePage(to: 'chat' | 'timeline', from: 'menu' | 'button' = 'button') {
  const page = topPage.value
  const [answer] = page
    ? to === 'chat'
      ? tell(page, 'shareMessage', { from })
      : tell(page, 'shareTimeline')
    : []
  if (!page || !answer) throw new NotAvailable('sharing of this page')

  bus.emit('pageShare', `/${page.route}`)
  const content = await answer
  const query = content.query ? `?${content.query}` : ''
  await openShareSheet({ ...content, path: content.path ?? `/${page.route}${query}` })
}

/** Hands a PNG to the phone's own share sheet. False when the user closes it. */
export async function sharePicture(path: string) {
  const files = [new File([await readFile(path)], 'poster.png', { type: 'image/png' })]
  if (!navigator.canShare?.({ files })) throw new NotAvailable('sharing of pictures')
  try {
    await whileVisitingPhone(() => navigator.share({ files }))
    return true
  } catch (error) {
    if (error instanceof DOMException && error.name === 'AbortError') return false
    throw error
  }
}

/** Opens a page of a WeChat mini program; a browser can't. */
export const openMiniProgram = async (_target: { appId: string; path: string; envVersion: string }) => {
  throw new NotAvailable('mini programs')
}
