import type { App } from '../bad-day'

export const POOL = '/subs/home/capacity-pool/index'

/** Opens the panel, and ticks these vehicles in it. */
export async function tick({ page, tap }: App, ...plates: string[]) {
  if (!(await page.getByRole('button', { name: '收起列表' }).isVisible())) await tap('展开列表')
  for (const plate of plates) await tap(plate, 'checkbox')
}
