import { h } from 'vue'
import { checkForceVersion, queryNewestAppVersion } from '@/api/platform/app-versions'
import { lazyPart } from '@/async/lazy-part'
import { until } from '@/async/until'
import { appDialog } from '@/components/floating/root-parts'
import { PlatformCode } from '@/configs/business-enums'
import { runningBuild } from '@/kit/release/app-build'
import { storage } from '@/kit/storage'
import { getSystemInfo } from '@/kit/system'
import { useGlobalMessageStore } from '@/store/global-message'
import { chooseUpgrade, type Upgrade } from './choose-upgrade'
import { upgradeSilently } from './new-build'
import { openAppStorePage } from './stores'

const UpgradeDialog = lazyPart(() => import('./UpgradeDialog.vue'))

const BETWEEN_CHECKS = 300_000
const CHECKED_AT = 'last_version_check_time'
const DECLINED = 'ignored_version'
const [ANDROID, OTHER] = [10, 20] as const
const CLIENT_TYPE = 10

/** A check runs, or what it has found is still on offer. */
let isBusy = false

/** Asks the platform for a newer version, and offers it: at most every five minutes, and each once until the app starts anew. */
export async function checkVersion() {
  const age = Date.now() - (storage.get<number>(CHECKED_AT) ?? 0)
  if (isBusy || Math.abs(age) < BETWEEN_CHECKS) return
  isBusy = true
  try {
    const upgrade = await findUpgrade()
    // A restart must not get around a forced one.
    if (!upgrade?.isForced) storage.set(CHECKED_AT, Date.now())
    isBusy = upgrade !== undefined && (await staysOnOffer(upgrade))
  } catch (error) {
    isBusy = false
    console.error('获取版本信息失败:', error)
  }
}

async function findUpgrade() {
  const { platform } = getSystemInfo()
  const running = runningBuild()
  const query = {
    osType: platform === 'android' ? ANDROID : OTHER,
    clientType: CLIENT_TYPE,
    platformCode: PlatformCode.ORCH,
    version: running,
  }
  // The user hasn't asked for this check, so they aren't told of its failure.
  const [check, newest] = await Promise.all([checkForceVersion(query), queryNewestAppVersion(query)])
  return chooseUpgrade({
    checkResult: check.model?.checkResult,
    newest: newest.model,
    platform,
    running,
    declined: storage.get<string>(DECLINED) ?? '',
  })
}

/** False when there is nothing left to wait for: the user didn't want it, or it couldn't be had. */
async function staysOnOffer(upgrade: Upgrade) {
  if (upgrade.way === 'silent') {
    await upgradeSilently(upgrade)
    return false
  }
  const isDeclined = await (upgrade.way === 'store' ? offerStorePage(upgrade) : showDialog(upgrade))
  if (isDeclined) storage.set(DECLINED, upgrade.version)
  return !isDeclined
}

async function offerStorePage({ isForced, message, packageUrl }: Upgrade) {
  const messages = useGlobalMessageStore()
  await until(() => !messages.message)
  const answer = await messages.choose({
    title: '提示',
    msg: message,
    showCancelButton: !isForced,
    confirmButtonText: isForced ? '确定' : '立即更新',
    cancelButtonText: '下次再说',
  })
  if (isForced || answer === 'confirm') await openAppStorePage(packageUrl)
  return answer === 'cancel'
}

const showDialog = (upgrade: Upgrade) =>
  new Promise<boolean>(resolve => {
    const close = (isDeclined: boolean) => {
      appDialog.value = undefined
      resolve(isDeclined)
    }
    appDialog.value = () => h(UpgradeDialog, { upgrade, onClose: close })
  })
