import type { Page } from 'playwright-core'

/** Within the app: beside it stands for a moment the frame that tries whether an address can be loaded. */
export const cashierOf = (page: Page) => page.locator('#app iframe')

export const cashierButton = (page: Page, name: string) =>
  cashierOf(page).contentFrame().getByRole('button', { name })
