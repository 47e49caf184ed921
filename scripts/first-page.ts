/*
 * Adds links to the built HTML that preload the chunk of the `home` module, or else of `standIn`,
 * and load its style sheets.
 */
import type { Plugin } from 'vite'

/** Lets the browser fetch the home page beside the app, not after it. */
export const firstPage = (home: string, standIn: string): Plugin => ({
  name: 'first-page',
  transformIndexHtml: {
    order: 'post',
    handler(_html, { bundle = {} }) {
      const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
      const find = (module: string) => chunks.find(({ facadeModuleId }) => facadeModuleId?.endsWith(module))
      const page = find(home) ?? find(standIn)
      // The dev server hands over no bundle, so nothing is found there and no tag is added.
      if (!page) return []
      const styles = [...(page.viteMetadata?.importedCss ?? [])]
      const link = (rel: string, file: string) =>
        ({ tag: 'link', injectTo: 'head', attrs: { rel, crossorigin: true, href: `/${file}` } }) as const
      return [link('modulepreload', page.fileName), ...styles.map(file => link('stylesheet', file))]
    },
  },
})
