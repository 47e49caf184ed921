import vue from '@vitejs/plugin-vue'
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build } from 'vite'
import { listen } from '../../sandbox/server/listen'
import { builtFiles } from '../built-files'

const INDEX = '<!doctype html><div id="app"></div><script type="module" src="./main.js"></script>'

/** One div that follows the address, which is the least that an app can be. */
const MAIN = `
  import { createApp, h, ref } from 'vue'
  const route = ref('')
  addEventListener('hashchange', () => (route.value = location.hash.slice(2)))
  createApp(() => h('div', { key: route.value, 'data-route': route.value }, route.value)).mount('#app')
`

/** Builds and serves an app without content, as a measure for how slow this machine is. */
export async function serveEmptyPage() {
  const root = mkdtempSync(join(tmpdir(), 'empty-page-'))
  writeFileSync(join(root, 'index.html'), INDEX)
  writeFileSync(join(root, 'main.js'), MAIN)
  const vueFile = join(
    createRequire(import.meta.url).resolve('vue/package.json'),
    '../dist/vue.runtime.esm-bundler.js',
  )
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    plugins: [vue()],
    resolve: { alias: { vue: vueFile } },
    build: { target: 'es2022' },
  })
  const answer = builtFiles(join(root, 'dist'))
  rmSync(root, { recursive: true })
  const { port, close } = await listen(0, (request, response) =>
    answer(request, response, () => response.writeHead(404).end()),
  )
  return { url: `http://localhost:${port}`, close }
}
