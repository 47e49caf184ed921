import type { Plugin } from 'vite'

const VITE_HELPER = '\0vite/preload-helper.js'

/** Puts the kit's way of loading code, which can be tried again, in the place of Vite's own. */
export const fetchedImports = (): Plugin => ({
  name: 'fetched-imports',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        polyfill: false,
        // Vite leaves the list empty for a file that imports no other.
        resolveDependencies: (file, needed, { hostType }) =>
          hostType === 'js' && needed.length === 0 ? [file] : needed,
      },
    },
  }),
  load: id =>
    id === VITE_HELPER ? `export { importWhenFetched as __vitePreload } from '@/kit/app-code'` : undefined,
})
