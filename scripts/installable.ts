import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'
import manifest from '../package.json' with { type: 'json' }

const SERVICE_WORKER = 'service-worker.js'

/** Tells the running page, and whoever looks at a newer one, which version it is. */
const namedVersion: Plugin = {
  name: 'named-version',
  transformIndexHtml: () => [
    { tag: 'meta', attrs: { name: 'app-version', content: manifest.version }, injectTo: 'head' },
  ],
}

/** A worker has to be one file, at the root of what it serves, and its address never changes. */
function serviceWorker(): Plugin {
  let app: ResolvedConfig
  return {
    name: 'service-worker',
    apply: 'build',
    configResolved: config => void (app = config),
    async generateBundle() {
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
      for (const { output } of [built].flat() as { output: { type: string; code: string }[] }[])
        this.emitFile({ type: 'asset', fileName: SERVICE_WORKER, source: output[0]!.code })
    },
  }
}

export const installable = () => [namedVersion, serviceWorker()]
