import { NotAvailable } from './not-available'
import { tell, type ShareContent } from './pages/page'
import { topPage } from './pages/stack'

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

  const content = await answer
  const query = content.query ? `?${content.query}` : ''
  await openShareSheet({ ...content, path: content.path ?? `/${page.route}${query}` })
}
