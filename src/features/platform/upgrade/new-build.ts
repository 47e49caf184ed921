import { askUntil } from '@/async/ask-until'
import { pause } from '@/async/pause'
import { hideLoading, phoneLoading, showLoading } from '@/kit/feedback'
import { isAnswerAwaited } from '@/kit/idle'
import { topPage } from '@/kit/pages'
import { topPanel } from '@/kit/pages/layers'
import { fetchBuild, restartApp } from '@/kit/release/app-build'
import { getSystemInfo } from '@/kit/system'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import type { Upgrade } from './choose-upgrade'

const log = (error: unknown) => console.error('[upgrade]', error)

const tell = (msg: string) =>
  useGlobalMessageStore()
    .alert(msg)
    .catch(() => {})

/** A new build of the app. To install it starts the app again, when `mayDisturb` lets it. */
export async function fetchNewBuild(upgrade: Upgrade, onProgress?: (percent: number) => void) {
  const build = await fetchBuild(upgrade.buildUrl, onProgress)
  if (build.version !== upgrade.version) throw new Error(`${build.version} in place of ${upgrade.version}`)

  async function install(mayDisturb = async () => {}) {
    await mayDisturb()
    showLoading('安装中,请稍后...', { mask: true })
    const isInstalled = await askUntil(() => build.install().then(() => true, log), { every: 2000, times: 3 })
    hideLoading()
    if (!isInstalled) await tell('更新失败，请稍后重试')
    else if (getSystemInfo().platform === 'android') await tell('更新已安装完成，请重新打开应用以生效')
    await mayDisturb()
    restartApp()
  }
  return { install }
}

/** A tab shows, and nothing runs or lies above it that a restart would take from the user. */
const isCalm = () => topPage.value?.isTab && !topPanel() && !phoneLoading.value && !isAnswerAwaited()

/** Looks three times in a row: between a form that closes and its dialog, nothing shows for a moment. */
async function untilCalm() {
  for (let looks = 0; looks < 3; looks = isCalm() ? looks + 1 : 0) await pause(500)
}

/** Without asking. Ends when the build can't be had. */
export async function upgradeSilently(upgrade: Upgrade) {
  toast.show(`正在升级资源包${upgrade.version}...`)
  try {
    const build = await fetchNewBuild(upgrade)
    await build.install(untilCalm)
  } catch (error) {
    log(error)
    toast.error('下载失败，请重试')
  }
}
