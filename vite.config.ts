import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { fetchedImports } from './scripts/build/fetched-imports.ts'
import { icons, resolveIconTag } from './scripts/build/icons.ts'
import { quickStart } from './scripts/build/quick-start.ts'
import { sharedCode } from './scripts/build/shared-code.ts'
import { layoutUnits } from './scripts/build/layout-units.ts'
import { plainColours } from './scripts/build/plain-colours.ts'
import { installable } from './scripts/build/installable.ts'

/** Vue would draw a misspelt or unimported component as an empty element, and say nothing. */
function refuseTag(tag: string): never {
  throw new Error(`<${tag}> is neither imported, nor a control of Vant, nor an icon`)
}

export default defineConfig({
  plugins: [
    vue(),
    // <van-button>, <IconMapPin> and their kind bring their code and styles to the page that uses them.
    components({ dirs: [], dts: false, resolvers: [VantResolver(), resolveIconTag, refuseTag] }),
    icons(),
    fetchedImports(),
    quickStart(),
    sharedCode(),
    installable(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  // Neither the app nor its controls use Vue's options API.
  define: { __VUE_OPTIONS_API__: false },
  css: { postcss: { plugins: [layoutUnits, plainColours] } },
  // Those that the README names: one that can't read something would read nothing of its file. Chrome moves and turns
  // things by `translate`, `rotate` and `scale` from 104 on.
  build: {
    target: ['es2022', 'chrome104', 'edge104', 'firefox97', 'safari15.4'],
    chunkSizeWarningLimit: 300,
  },
  test: {
    environment: 'happy-dom',
    // A context for each file in place of a process: a tenth of the work.
    pool: 'vmForks',
    // A single worker would run all files in one context, where they meet each other's mocks.
    maxWorkers: Math.max(2, availableParallelism() - 1),
    include: ['{src,sandbox,scripts}/**/*.test.ts'],
    // What a test imports on its way comes late on a busy machine.
    testTimeout: 30_000,
    hookTimeout: 30_000,
    // Node itself can't import the style sheets that come with Vant's controls.
    server: { deps: { inline: [/vant\/es\/.*(style\/|\.css)/] } },
  },
})
