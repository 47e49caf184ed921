/*
 * Turns each picture file under the folder into one constant and compares the whole table with
 * bundled-pictures.ts.
 */
import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'

const folder = 'public/static/images'

test('every packaged picture has its constant (`vitest run -u` writes the table anew)', async () => {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.includes('.'))
  const lines = files.sort().map(file => {
    // 'share/credit-mark-icon.png' becomes SHARE_CREDIT_MARK_ICON_PNG. The backslash is there for
    // Windows paths.
    const key = file.toUpperCase().replace(/[/\\.-]/g, '_')
    return `export const ${key} = '/static/images/${file.replaceAll('\\', '/')}'\n`
  })
  const table = `// Addresses of the pictures that come with the app. Written by its test, not by hand.\n${lines.join('')}`
  await expect(table).toMatchFileSnapshot('bundled-pictures.ts')
})
