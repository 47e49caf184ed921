import { expect } from 'vitest'
import { TOP_PAGE } from '../../scripts/phone'
import { openApp } from '../app'

export const PLACES = ['card', 'detail'] as const

/** The commands of the one waybill that shows. */
export function commandsOf({ page, settled, tap }: Awaited<ReturnType<typeof openApp>>) {
  const bar = page.locator(`${TOP_PAGE} .action-bar`)
  const button = (name: string) => bar.getByRole('button', { name, exact: true })
  return {
    button,
    /** Taps a command, wherever it stands. */
    async command(name: string) {
      await bar.waitFor()
      await settled()
      if (await button(name).count()) return button(name).tap()
      await button('更多').tap()
      await tap(name, 'menuitem')
    },
    answer: (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).tap(),
  }
}

/** One waybill, on its card in the list or in its detail: both offer the same commands. */
export async function openWaybill(place: (typeof PLACES)[number], waybillId: string) {
  const app = await openApp({ as: 'owner', path: '/pages/waybill/index', size: { width: 360, height: 640 } })
  const { page } = app
  await page.getByRole('button', { name: /^筛选/ }).tap()
  await app.fill('请输入运单号', waybillId)
  await app.tap('确定')
  const card = page.getByRole('article')
  await expect.poll(() => card.allInnerTexts()).toEqual([expect.stringContaining(waybillId)])
  if (place === 'detail') {
    await card.getByRole('heading').first().tap()
    await expect.poll(app.route).toBe('/subs/waybill/waybill-detail/index')
  }

  return {
    ...app,
    ...commandsOf(app),
    inCashier: (name: string) => page.frameLocator('iframe').getByRole('button', { name, exact: true }).tap(),
    /** The bodies of the requests to these paths, from now on. */
    sentTo(...paths: string[]) {
      const bodies: unknown[] = []
      page.on(
        'request',
        request => paths.some(path => request.url().endsWith(path)) && bodies.push(request.postDataJSON()),
      )
      return bodies
    },
  }
}
