import type { BrowserContext, Page } from 'playwright-core'

export const shown = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first()

/** Waits until the text shows, or has shown as a toast since the last tap or key. */
export const see = (page: Page, text: string) =>
  shown(page, text)
    .or(page.locator(`html[data-toasts~="${encodeURIComponent(text)}"]`))
    .first()
    .waitFor()

/** On a busy machine a toast comes and goes between two looks, so the page itself notes each on its root. */
export const noteToasts = (context: BrowserContext) =>
  context.addInitScript(() => {
    const noted = new Set<string>()
    function note() {
      for (const toast of document.querySelectorAll('.toast, .phone-loading'))
        noted.add(encodeURIComponent(toast.textContent.trim()))
      document.documentElement.dataset.toasts = [...noted].join(' ')
    }
    function forget() {
      noted.clear()
      delete document.documentElement.dataset.toasts
    }
    if (window !== top) return
    new MutationObserver(note).observe(document, { childList: true, characterData: true, subtree: true })
    for (const type of ['pointerdown', 'keydown']) addEventListener(type, forget, { capture: true })
  })
