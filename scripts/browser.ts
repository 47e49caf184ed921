import { execFileSync } from 'node:child_process'
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { chromium } from 'playwright-core'

/** The shell first: it opens a new phone for a third of the work of a whole browser. */
const NAMES = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
]

/** A browser to test with: the one that is set, one on the PATH, or Playwright's own. Installed when there is none. */
export function findBrowser(): string {
  return find() ?? install()
}

function find() {
  const set = process.env.CHROMIUM_PATH
  if (set) return set
  const folders = (process.env.PATH ?? '').split(delimiter)
  const onPath = NAMES.flatMap(name => folders.map(folder => join(folder, name))).find(isExecutable)
  if (onPath) return onPath
  const own = chromium.executablePath()
  return existsSync(own) ? own : undefined
}

function isExecutable(file: string) {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}

function install(): string {
  console.log('No browser found; installing one')
  const run = (command: string, ...args: string[]) => execFileSync(command, args, { stdio: 'inherit' })
  const isDebianRoot = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')
  if (isDebianRoot) {
    try {
      run('apt-get', 'update', '-qq')
      run(
        'apt-get',
        'install',
        '-y',
        '-qq',
        '--no-install-recommends',
        'chromium-headless-shell',
        'fonts-noto-cjk',
      )
    } catch {
      console.log('The system has no package of Chromium; downloading it')
    }
  }
  if (!find()) {
    const playwright = join(import.meta.dirname, '../node_modules/playwright-core/cli.js')
    run(
      process.execPath,
      playwright,
      'install',
      'chromium',
      '--no-shell',
      ...(isDebianRoot ? ['--with-deps'] : []),
    )
  }
  const installed = find()
  if (!installed) throw new Error('No Chromium: set CHROMIUM_PATH to one')
  return installed
}
