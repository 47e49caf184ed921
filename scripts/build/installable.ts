/*
 * Gives Vite three plugins for an app that can be installed. The first writes the package's
 * version into the page, under the dev server as well; the other two run in builds only. Each of
 * those two keeps what it needs of the resolved config in its own closure, then emits one file
 * under a fixed name, without a hash, while the bundle is generated.
 */
import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'
import app from '../../package.json' with { type: 'json' }
import { APP_NAME } from '../../src/configs/app-info.ts'
import { SHORTCUT_ACTIONS } from '../../src/configs/shortcuts-action.ts'

const SERVICE_WORKER = 'service-worker.js'
const MANIFEST = 'manifest.webmanifest'

/** Tells the running page, and whoever looks at a newer one, which version it is. */
const namedVersion: Plugin = {
  name: 'named-version',
  transformIndexHtml: () => [
    { tag: 'meta', attrs: { name: 'app-version', content: app.version }, injectTo: 'head' },
  ],
}

/** A worker has to be one file, at the root of what it serves, and its address never changes. */
function serviceWorker(): Plugin {
  let app: ResolvedConfig
  return {
    name: 'service-worker',
    apply: 'build',
    // Runs before `generateBundle`, which reads it. Within this function `app` is Vite's config,
    // not the package.json imported above.
    configResolved: config => void (app = config),
    async generateBundle() {
      // A build within the build: `configFile: false` keeps the project's own config out of it,
      // and `write: false` hands the result back in memory for `emitFile`.
      const built = await build({
        configFile: false,
        root: app.root,
        base: app.base,
        logLevel: 'warn',
        publicDir: false,
        build: {
          write: false,
          target: app.build.target,
          rolldownOptions: {
            input: join(app.root, 'src/service-worker/index.ts'),
            output: { format: 'iife', entryFileNames: SERVICE_WORKER },
          },
        },
      })
      // `build` may answer one result or an array of them; `flat` makes a list of either. The
      // entry chunk comes first in `output`.
      for (const { output } of [built].flat() as { output: { type: string; code: string }[] }[])
        this.emitFile({ type: 'asset', fileName: SERVICE_WORKER, source: output[0]!.code })
    },
  }
}

/** What a phone shows of the installed app before it runs. */
function manifest(): Plugin {
  let base: string
  return {
    name: 'manifest',
    apply: 'build',
    configResolved: config => void ({ base } = config),
    transformIndexHtml: () => [
      { tag: 'link', attrs: { rel: 'manifest', href: `${base}${MANIFEST}` }, injectTo: 'head' },
    ],
    generateBundle() {
      // Without a purpose the key is undefined, and `JSON.stringify` drops it. With the base
      // `/app/`, `icon('app-192', 192)` names `/app/icons/app-192.png` at `192x192`.
      const icon = (name: string, size: number, purpose?: string) => ({
        src: `${base}icons/${name}.png`,
        sizes: `${size}x${size}`,
        type: 'image/png',
        purpose,
      })
      const source = JSON.stringify({
        id: base,
        name: APP_NAME,
        short_name: APP_NAME,
        description: '发布货源、找司机、跟踪运单、收货付款',
        lang: 'zh-CN',
        start_url: base,
        scope: base,
        display: 'standalone',
        orientation: 'portrait',
        theme_color: '#ffffff',
        background_color: '#f6f7f9',
        icons: [icon('app-192', 192), icon('app-512', 512), icon('app-maskable', 512, 'maskable')],
        shortcuts: SHORTCUT_ACTIONS.map(({ id, title, subtitle, icon: name }) => ({
          name: title,
          description: subtitle,
          url: `${base}?shortcut=${id}`,
          icons: [icon(name, 96)],
        })),
      })
      this.emitFile({ type: 'asset', fileName: MANIFEST, source })
    },
  }
}

export const installable = () => [namedVersion, serviceWorker(), manifest()]
