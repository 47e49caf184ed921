import type { Component } from 'vue'
import { PAGES_CONFIG } from '@/configs/pages'
import type { PageDef } from '@/kit/pages'

type Load = () => Promise<{ default: Component }>

/** Each page is a chunk of its own. A page's parts lie in folders that this leaves out. */
const built = import.meta.glob<{ default: Component }>([
  '../{pages,subs}/**/*.vue',
  '!**/{component,components,inputs,sections}/**',
])
const placeholder: Load = () => import('@/components/page/PlaceholderPage.vue')

export const pages: PageDef[] = Object.entries(PAGES_CONFIG).flatMap(([root, entries]) =>
  Object.entries(entries).map(([name, { tab, section: _section, ...style }]) => {
    const path = root ? `${root}/${name}` : name
    return { path, tab, style, load: built[`../${path}.vue`] ?? placeholder }
  }),
)
