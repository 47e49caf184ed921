import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { layoutUnits } from './scripts/layout-units.ts'

export default defineConfig({
  plugins: [
    vue(),
    // <van-button> and its kind bring their code and styles to the page that uses them.
    components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
  css: { postcss: { plugins: [layoutUnits] } },
  // Found up front: to find a control later reloads the app in the middle of things.
  optimizeDeps: { include: ['vant/es', 'vant/es/*/style/index'] },
  build: { target: 'es2022', chunkSizeWarningLimit: 300 },
  test: { environment: 'happy-dom', include: ['{src,sandbox,scripts}/**/*.test.ts'] },
})
