import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { text } from 'node:stream/consumers'
import { scripts } from '../package.json'

interface Report {
  numPassedTests: number
  numFailedTests: number
}

const ROOT = join(import.meta.dirname, '..')
/** `npm test -- waybills` takes only the tests that lie in a folder of that name. */
const subjects = process.argv.slice(2)
const reports = mkdtempSync(join(tmpdir(), 'test-'))
const stopped = new AbortController()
const tests = { passed: 0, failed: 0 }

try {
  // Unit tests and walks each take every core, so they take turns; the checks run beside both.
  const walks = Promise.all([check('build'), test('unit')]).then(() => test('walk'))
  await Promise.all([check('types'), check('lint'), check('format'), check('unused'), walks])
  if (tests.passed === 0) throw new Error(`No tests for: ${subjects.join(', ')}`)
} catch (error) {
  stopped.abort()
  // A type error or a crash counts as a failed test, so that the last line never looks green.
  tests.failed ||= 1
  console.error(error instanceof Error ? error.message : error)
  process.exitCode = 1
}
rmSync(reports, { recursive: true })
console.log(`${tests.passed} passed, ${tests.failed} failed`)

/** What a check says is shown when it fails. */
function check(name: 'types' | 'lint' | 'format' | 'unused' | 'build') {
  return run(name, [], 'pipe')
}

/** Tests tell of their progress and their failures as they go. */
async function test(name: 'unit' | 'walk') {
  const report = join(reports, `${name}.json`)
  const reporters = ['--reporter=./scripts/progress.ts', '--reporter=json', `--outputFile.json=${report}`]
  // A subject may have walks and no unit tests, or the other way round.
  const only = subjects.length > 0 ? ['--passWithNoTests', ...subjects.map(subject => `/${subject}/`)] : []
  try {
    await run(name, [...reporters, ...only], 'inherit')
  } finally {
    if (existsSync(report)) count(JSON.parse(readFileSync(report, 'utf8')) as Report)
  }
}

function count({ numPassedTests, numFailedTests }: Report) {
  tests.passed += numPassedTests
  tests.failed += numFailedTests
}

/** Runs one of the package's scripts, and rejects when it fails. */
async function run(name: keyof typeof scripts, more: string[], stdio: 'pipe' | 'inherit') {
  const start = performance.now()
  const [command = '', ...options] = scripts[name].split(' ')
  const child = spawn(join(ROOT, 'node_modules/.bin', command), [...options, ...more], {
    cwd: ROOT,
    signal: stopped.signal,
    stdio,
  })
  const output = Promise.all([child.stdout, child.stderr].map(stream => (stream ? text(stream) : '')))
  const [code] = (await once(child, 'close')) as [number | null]
  if (stopped.signal.aborted) return

  const seconds = ((performance.now() - start) / 1000).toFixed(1)
  console.log(`${code === 0 ? '✓' : '✗'} ${name.padEnd(8)}${seconds.padStart(6)} s`)
  if (code !== 0) throw new Error((await output).join('\n').trim())
}
