/*
 * Compares the settings that the source code reads with those that .env.example names. It joins
 * all .ts and .vue files but the tests into one text, and finds the names by pattern.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const code = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(file => /(?<!\.test)\.(ts|vue)$/.test(file))
  .map(file => readFileSync(`src/${file}`, 'utf8'))
  .join('\n')

/** How the code names a setting, and what stands before that name in the environment "prod". */
const READS = [
  [/\bsetting\(\s*'([A-Z_]+)'/g, ''],
  [/\bsetting\(\s*`\$\{\w+\.toUpperCase\(\)\}_(\w+)`/g, 'PROD_'],
  [/\bsettings\.address\(\s*environment,\s*'(\w+)'/g, 'PROD_'],
  [/\bsettings\.h5Address\(\s*environment,\s*'(\w+)'/g, 'PROD_H5_'],
  [/\bimport\.meta\.env\.VITE_(\w+)/g, ''],
] as const

test('.env.example names all that a build can set, and nothing else', () => {
  const read = READS.flatMap(([pattern, before]) =>
    [...code.matchAll(pattern)].map(([, name]) => `VITE_${before}${name}`),
  )
  const named = readFileSync('.env.example', 'utf8').matchAll(/^# (\w+)=/gm)
  // A setting may be read in several places, so the set drops repeats. A name given twice in
  // .env.example still fails.
  expect([...named].map(([, name]) => name).sort()).toEqual([...new Set(read)].sort())
})
