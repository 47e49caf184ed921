import type { Component } from 'vue'

/** Each page is a chunk of its own. A page's parts lie in folders that this leaves out. */
export const builtPages = import.meta.glob<{ default: Component }>([
  '../{pages,subs}/**/*.vue',
  '!../{pages,subs}/**/{components,inputs,sections}/**',
  '!../pages/home/index.vue',
])
