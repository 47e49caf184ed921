// The order of the house, and what may lean on what. Plain JavaScript: the linter loads it as it stands.
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join, posix, sep } from 'node:path'

/** From the ground up. A folder imports from those before it. */
export const FOLDERS = [
  ['kit', 'what touches the phone'],
  ['configs', 'settings and tables'],
  ['static', 'addresses of pictures'],
  ['utils', 'pure functions'],
  ['async', 'the taming of time'],
  ['service', 'the request client'],
  ['api', 'the operations of the platform'],
  ['store', 'state that the whole app shares'],
  ['hooks', 'composables that know no subject'],
  ['directives', 'directives that know no subject'],
  ['components', 'parts that know no subject'],
  ['features', 'business that pages share'],
  ['pages', 'pages'],
  ['tabbar', 'the tab bar'],
  ['router', 'the start of the app'],
  ['service-worker', 'what runs beside the pages'],
]

/** The business, in `src/features`, `src/api`, `sandbox/areas` and `tests`. A subject imports from those before it. */
export const SUBJECTS = [
  'platform',
  'h5',
  'account',
  'payments',
  'pictures',
  'calls',
  'places',
  'cargo',
  'pricing',
  'guarantee',
  'shipment',
  'goods',
  'orders',
  'waybills',
  'receiving',
  'tracks',
  'certification',
  'assistant',
  'marketing',
  'profile',
  'home',
]

const ROOT = join(import.meta.dirname, '../..')
const ORDER = FOLDERS.map(([name]) => name)

/** Why the file may not import this, or undefined when it may. The file is named from the project's root. */
export function objection(file, source, { isType = false } = {}) {
  const target = resolve(file, source)
  // A test joins what it needs, as the start of the app does.
  if (!target || target === 'package.json' || file.endsWith('.test.ts')) return undefined
  if (file.startsWith('sandbox/')) return fromSandbox(file, target, isType)
  if (!file.startsWith('src/')) return undefined
  if (!target.startsWith('src/')) return 'The app reaches the sandbox over HTTP only, and knows no scripts.'
  return (
    acrossFloors(file, target) ??
    acrossSubjects(file, target) ??
    acrossPages(file, target) ??
    bothWays(file, target)
  )
}

function resolve(file, source) {
  if (source.startsWith('@/')) return `src/${source.slice(2)}`
  return source.startsWith('.') ? posix.join(posix.dirname(file), source) : undefined
}

function fromSandbox(file, target, isType) {
  if (file.startsWith('sandbox/trade/') && target.startsWith('sandbox/areas/'))
    return 'The areas tell of the book of the trade; it leans on none of them.'
  if (!target.startsWith('src/')) return undefined
  if (isType && /^src\/(api|service)\b/.test(target)) return undefined
  return 'Of the app, the sandbox knows the types of its operations only: use `import type` from src/api.'
}

function folderOf(path) {
  const [, name] = path.split('/')
  if (name === 'subs') return 'pages'
  return /^(main|App)\b/.test(name) ? 'router' : name
}

function acrossFloors(file, target) {
  const [from, to] = [folderOf(file), folderOf(target)]
  if (to === 'styles') return undefined
  if (!ORDER.includes(from)) return `src/${from} is on no floor: name it in scripts/lint/house.js.`
  if (ORDER.indexOf(to) <= ORDER.indexOf(from)) return undefined
  const holds = Object.fromEntries(FOLDERS)
  return (
    `src/${from} (${holds[from]}) stands below src/${to} (${holds[to]}). ` +
    `Move what is needed down to src/${from} or lower, move this file up, or have it handed in from above.`
  )
}

const subjectOf = path => /^src\/(?:features|api)\/([^/]+)\//.exec(`${path}/`)?.[1]

function acrossSubjects(file, target) {
  const [from, to] = [subjectOf(posix.dirname(file)), subjectOf(target)]
  if (to && !SUBJECTS.includes(to))
    return `"${to}" is no subject: it belongs in one of ${SUBJECTS.join(', ')}.`
  if (!from || !to || SUBJECTS.indexOf(to) <= SUBJECTS.indexOf(from)) return undefined
  return (
    `The subject "${from}" comes before "${to}". ` +
    `Let the page join the two, or move what both need down to "${from}".`
  )
}

/** The nearest folder with an `index.vue` that isn't a mere part of the page above it. */
function pageOf(path) {
  const own = path.replace(/\/(component|components|inputs|sections)\/.*/, '')
  let folder = own
  while (folder.split('/').length > 2 && !existsSync(join(ROOT, folder, 'index.vue')))
    folder = posix.dirname(folder)
  return folder.split('/').length > 2 ? folder : posix.dirname(path)
}

function acrossPages(file, target) {
  if (folderOf(file) !== 'pages' || folderOf(target) !== 'pages' || pageOf(file) === pageOf(target))
    return undefined
  return `This belongs to another page (${pageOf(target)}). What two pages share lives in src/features/<subject>.`
}

/** The first folders in which the paths of a file and of its import differ. */
function sideBySide(file, target) {
  const from = file.split('/')
  const to = target.split('/')
  const fork = from.findIndex((name, at) => name !== to[at])
  return fork < from.length - 1 ? [from, to].map(path => path.slice(0, fork + 1).join('/')) : undefined
}

/** "one other" → a file of the first folder that imports from the second. */
const LEANS = new Map(
  readdirSync(join(ROOT, 'src'), { recursive: true })
    .filter(name => /\.(ts|vue)$/.test(name) && !name.endsWith('.test.ts'))
    .map(name => `src/${name.replaceAll(sep, '/')}`)
    .flatMap(file =>
      [...readFileSync(join(ROOT, file), 'utf8').matchAll(/\b(?:from|import)\b\W+'([^']+)'/g)]
        .map(([, source]) => resolve(file, source))
        .map(target => [target && sideBySide(file, target)?.join(' '), file]),
    ),
)

function bothWays(file, target) {
  const folders = sideBySide(file, target)
  if (!folders) return undefined
  const [own, other] = folders
  const back = LEANS.get(`${other} ${own}`)
  return back && `${other} leans on ${own}, too (${back}). Move what both need down, or into one of them.`
}
