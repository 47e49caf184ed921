import type { Component } from 'vue'
import PlaceholderPage from '@/components/page/PlaceholderPage.vue'
import { PAGES_CONFIG } from '@/configs/pages'
import type { PageDef } from '@/kit/pages'

type PageModule = { default: Component }

/** Each page is a chunk of its own. A page's parts lie in folders that this leaves out. */
const built = import.meta.glob<PageModule>([
  '../{pages,subs}/**/*.vue',
  '!**/{component,components,inputs,sections}/**',
  '!../pages/home/index.vue',
])
/** The home page comes with the app, so that it is drawn in the same breath. */
const atHand = import.meta.glob<PageModule>('../pages/home/index.vue', { eager: true })

const loaderOf = (file: string) => built[file] ?? (async () => atHand[file] ?? { default: PlaceholderPage })

export const pages: PageDef[] = Object.entries(PAGES_CONFIG).flatMap(([root, entries]) =>
  Object.entries(entries).map(([name, { tab, section: _section, ...style }]) => {
    const path = root ? `${root}/${name}` : name
    return { path, tab, style, load: loaderOf(`../${path}.vue`) }
  }),
)
