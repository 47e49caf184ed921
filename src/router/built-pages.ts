import type { Component } from 'vue'

/** Each page is a chunk of its own. A page's parts begin with a capital. */
export const builtPages = import.meta.glob<{ default: Component }>([
  '../{pages,subs}/**/*.vue',
  '!../{pages,subs}/**/[A-Z]*.vue',
  '!../pages/home/index.vue',
])
