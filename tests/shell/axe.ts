import { readFileSync } from 'node:fs'
import type { AxeResults, RunOptions } from 'axe-core'
import type { Page } from 'playwright-core'

const source = readFileSync('node_modules/axe-core/axe.min.js', 'utf8')

const OPTIONS: RunOptions = { resultTypes: ['violations'], iframes: false, preload: false }
/** White on the brand's orange is allowed: users who ask for more contrast get a darker tone. */
const GIVEN = /foreground color: #ffffff, background color: #ff7d00/

/** What keeps people from using the page: those who see little, hear it read out, or have no finger to tap with. */
export async function findBarriers(page: Page) {
  await page.evaluate(source)
  // What is still fading has no colour yet.
  await page.addStyleTag({
    content: '*, ::before, ::after { transition: none !important; animation: none !important }',
  })
  const barriers = await runAxe(page, OPTIONS)
  await page.emulateMedia({ contrast: 'more' })
  const faint = await runAxe(page, { ...OPTIONS, runOnly: ['color-contrast'] })
  await page.emulateMedia({ contrast: null })
  return [
    ...barriers.filter(barrier => !GIVEN.test(barrier)),
    ...faint.map(barrier => `more contrast: ${barrier}`),
  ]
}

async function runAxe(page: Page, options: RunOptions) {
  const { violations } = await page.evaluate<AxeResults>(`axe.run(document, ${JSON.stringify(options)})`)
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  )
}
