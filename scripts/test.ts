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
const reports = mkdtempSync(join(tmpdir(), 'test-'))
const stopped = new AbortController()
const tests = { passed: 0, failed: 0 }

try {
  // Unit tests and walks each take every core, so they take turns; the checks run beside both.
  const walks = Promise.all([run('build'), run('unit')]).then(() => run('walk'))
  await Promise.all([run('types'), run('lint'), run('format'), walks])
} catch (error) {
  stopped.abort()
  // A type error or a crash counts as a failed test, so that the last line never looks green.
  tests.failed ||= 1
  console.error(error instanceof Error ? error.message : error)
  process.exitCode = 1
}
rmSync(reports, { recursive: true })
console.log(`${tests.passed} passed, ${tests.failed} failed`)

/** Runs one of the package's scripts; what it says is shown when it fails. */
async function run(name: 'types' | 'lint' | 'format' | 'unit' | 'build' | 'walk') {
  const start = performance.now()
  const [command = '', ...options] = scripts[name].split(' ')
  const report = join(reports, `${name}.json`)
  if (command === 'vitest')
    options.push('--reporter=default', '--reporter=json', `--outputFile.json=${report}`)

  const child = spawn(join(ROOT, 'node_modules/.bin', command), options, {
    cwd: ROOT,
    signal: stopped.signal,
  })
  const output = Promise.all([text(child.stdout), text(child.stderr)])
  const [code] = (await once(child, 'close')) as [number | null]
  if (stopped.signal.aborted) return

  if (existsSync(report)) {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8')) as Report
    tests.passed += numPassedTests
    tests.failed += numFailedTests
  }
  const seconds = ((performance.now() - start) / 1000).toFixed(1)
  console.log(`${code === 0 ? '✓' : '✗'} ${name.padEnd(8)}${seconds.padStart(6)} s`)
  if (code !== 0) throw new Error(`\n${(await output).join('\n').trim()}\n`)
}
