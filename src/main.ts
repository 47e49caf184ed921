/*
 * Builds the Vue app, wires its stores, requests and tracking together, then mounts it and starts
 * the kit. The wiring stands before the mount, so that components find it in place. Pages open
 * only through start, after the root component is there to show them.
 */
import { createPinia } from 'pinia'
import { createApp } from 'vue'
import App from './App.vue'
import { importUntilItComes } from './async/lazy-part'
import { APP_NAME } from './configs/app-info'
import { APP_VERSION } from './configs/app-constants'
import { HOME_PAGE } from './configs/routes'
import { registerSensitiveWordDirective } from './directives/sensitive-word'
import { interceptRequests } from './kit/network'
import { afterFirstPaint } from './kit/screen/first-paint'
import { startApp } from './kit/start'
import { describeApp } from './kit/system'
import { connectServices, tellUnhandledFailures } from './router/connect-services'
import { pages } from './router'
import { platformInterceptor } from './service'
import { useAppChannelStore } from './features/platform/app-channel-store'
import { persistence } from './store/persistence'
import { keepSession } from './store/stored-session'
import { initAppTracking } from './utils/track'
import './styles/index.css'

describeApp(APP_NAME, APP_VERSION)

const app = createApp(App)
// Installing Pinia also makes it the active one; the store calls below run outside components and
// depend on that.
app.use(createPinia().use(persistence))
registerSensitiveWordDirective(app)
keepSession()

connectServices()
tellUnhandledFailures(app)
interceptRequests(platformInterceptor)
useAppChannelStore().initFromNative()
initAppTracking()

async function start() {
  // Before the first request, which the panel shows, too.
  if (import.meta.env.VITE_DEBUG_PANEL)
    (await importUntilItComes(() => import('./features/platform/debug/plugins'))).register()
  await startApp({ pages, home: HOME_PAGE })
}

app.mount('#app')
// Not awaited: the launch work below is registered for the first paint while start is still
// running.
void start()
afterFirstPaint(async () => (await importUntilItComes(() => import('./router/launch-work'))).doLaunchWork())
