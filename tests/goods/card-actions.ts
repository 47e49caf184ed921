import type { openApp } from '../app'

/** Taps an action of the list's first card, on the card itself or under "更多". */
export async function actOnFirstCard({ page, tap }: Awaited<ReturnType<typeof openApp>>, name: string) {
  const card = page.getByRole('article').first()
  await card.waitFor()
  const button = card.getByRole('button', { name, exact: true })
  if (await button.count()) return button.tap()
  await card.getByRole('button', { name: '更多' }).tap()
  await tap(name, 'menuitem')
}
