import { normalizePath, type Plugin, type Rolldown } from 'vite'

/**
 * The ways that most people go, each by the pages and lazy parts at which it begins. What only they import comes in
 * one file; what they import lazily (a map, a poster, a sheet) stays a file of its own, like every other page.
 */
const ROUTES = {
  // The forms of these two homes come with no other account's start.
  classic: /\/src\/features\/home\/classic\//,
  simple: /\/src\/features\/home\/simple\//,
  home: /\/src\/(router\/(launch-work|built-pages)|pages\/home\/|features\/home\/)|\/(RecentGoods|Banner|GlobalDialog)\.vue/,
  publish: /\/src\/subs\/shipment\//,
  waybills: /\/src\/(pages\/waybill|subs\/waybill\/waybill-detail)\//,
  receive: /\/src\/(pages|subs)\/receive\//,
  common: /\/src\/subs\/common\//,
  login: /\/src\/subs\/login\//,
}
const ELSEWHERE = 'elsewhere'
const FORMS = ['publish', 'classic', 'simple']

/** What belongs to a subject or a page comes only with the pages that use it. */
const BUSINESS = /[\\/]src[\\/](features|pages|subs)[\\/]/
const CONTROLS = /[\\/]node_modules[\\/]vant[\\/]/
const MANY_PAGES = 8

/**
 * Puts the code into a few files, by route. Left alone it makes hundreds of tiny ones, and each costs a phone a place in
 * its queue of requests, and some milliseconds even from its cache.
 */
export function sharedCode(): Plugin {
  let routesByModule = new Map<string, Set<string>>()
  const isIn = (name: string) => (id: string) => fileFor(routesByModule.get(id)) === name
  // A group takes along what it imports and no earlier one has, so no two files can import each other.
  const groups: Rolldown.CodeSplittingGroup[] = [
    // First, so that the start keeps its own and waits for no other file.
    { name: 'index', tags: ['$initial'] },
    { name: 'shared', test: id => !BUSINESS.test(id), minShareCount: MANY_PAGES },
    { name: 'home', test: isIn('home') },
    { name: 'crossroads', test: id => CONTROLS.test(id) || isIn('crossroads')(id) },
    ...['publish-parts', ...FORMS, 'waybills', 'receive', 'common', 'login'].map(name => ({
      name,
      test: isIn(name),
    })),
  ]

  return {
    name: 'shared-code',
    apply: 'build',
    config: () => ({ build: { rolldownOptions: { output: { codeSplitting: { groups } } } } }),
    buildEnd() {
      routesByModule = followImports(this)
    },
  }
}

/** The file for a module that these routes need. */
function fileFor(routes = new Set<string>()) {
  // Every start fetches it anyway.
  if (routes.has('home')) return 'home'
  if (routes.size <= 1) return [...routes][0]
  // The address book and its kind share much with the form, which the other routes shouldn't wait for.
  return [...routes].every(route => route === ELSEWHERE || FORMS.includes(route))
    ? 'publish-parts'
    : 'crossroads'
}

/** For each of the app's own modules, the routes that need it before they can show. */
function followImports(graph: Rolldown.PluginContext) {
  const routesByModule = new Map<string, Set<string>>()
  function mark(id: string, route: string) {
    const routes = routesByModule.get(id) ?? new Set()
    // A package's index imports all of it; what is used of it follows its importer.
    if (routes.has(route) || id.includes('node_modules')) return
    routesByModule.set(id, routes.add(route))
    for (const imported of graph.getModuleInfo(id)?.importedIds ?? []) mark(imported, route)
  }

  for (const id of graph.getModuleIds()) {
    if (!graph.getModuleInfo(id)?.dynamicImporters.length) continue
    const route = Object.entries(ROUTES).find(([, begins]) => begins.test(normalizePath(id)))
    mark(id, route?.[0] ?? ELSEWHERE)
  }
  return routesByModule
}
