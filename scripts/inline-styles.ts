import type { Plugin } from 'vite'

/** Writes the start's style sheet into index.html: the frame is drawn without waiting for it, and it can't get lost. */
export const inlineStyles = (): Plugin => ({
  name: 'inline-styles',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) =>
      html.replace(/<link rel="stylesheet"[^>]* href="([^"]+)">/g, (link, address: string) => {
        const sheet = Object.values(bundle).find(({ fileName }) => address.endsWith(fileName))
        return sheet?.type === 'asset' ? `<style data-href="${address}">${sheet.source}</style>` : link
      }),
  },
})
