import { keptImport } from '@/async/kept-import'
import { PAGES_CONFIG, type PageEntry } from '@/configs/pages'
import { HOME_PAGE } from '@/configs/routes'
import type { PageDef } from '@/kit/pages'
import HomePage from '@/pages/home/index.vue'

/** The home page is part of the start, so that it shows at once. The list of all other pages loads later. */
async function loadPage(path: string) {
  if (`/${path}` === HOME_PAGE) return { default: HomePage }
  const { builtPages } = await import('./built-pages')
  return builtPages[`../${path}.vue`]!()
}

const entries = Object.entries(PAGES_CONFIG).flatMap(([root, entries]) =>
  Object.entries<PageEntry>(entries).map(([name, entry]) => ({
    path: root ? `${root}/${name}` : name,
    ...entry,
  })),
)

/** The paths that have no page of their own, by the path that they open. */
const aliases = new Map<string, string[]>()
for (const { path, opens } of entries) if (opens) aliases.set(opens, [...(aliases.get(opens) ?? []), path])

export const pages: PageDef[] = entries
  .filter(({ opens }) => !opens)
  .map(({ path, tab, opens: _opens, ...style }) => ({
    path,
    aliases: aliases.get(`/${path}`) ?? [],
    tab,
    style,
    load: keptImport(() => loadPage(path)),
  }))
