import type { Plugin } from 'vite'

/** Writes the start's style sheet into index.html: the frame is drawn without waiting for it, and it can't get lost. */
const inlineStyles: Plugin = {
  name: 'inline-styles',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]* href="([^"]+)">/g, (link, address: string) => {
        const sheet = Object.values(bundle).find(({ fileName }) => address.endsWith(fileName))
        return sheet?.type === 'asset' ? `<style data-href="${address}">${sheet.source}</style>` : link
      }),
  },
}

/**
 * Lets Chrome compile the start's script while it arrives, beside the main thread. The hint must be its first line. Of
 * the other files much is never run, and would only fill the memory.
 */
const compileEarly: Plugin = {
  name: 'compile-early',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'chunk' && file.isEntry) file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
    },
  },
}

export const quickStart = () => [inlineStyles, compileEarly]
