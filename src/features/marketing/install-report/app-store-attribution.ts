import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { askUntil } from '@/async/ask-until'
import { PlatformCode } from '@/configs/business-enums'
import { nativePlugin } from '@/kit/abilities/native'
import { isOnline } from '@/kit/network'
import { isIos } from '@/service/device-identifiers'
import { isSameCode } from '@/utils/text'

const SWITCH = { platformCode: PlatformCode.ORCH, paraCodeList: ['260509272'] }
const SWITCH_ON = '10'

/** What the App Store says about the campaign that brought this install; empty on any other phone. */
export function getAdServicesToken() {
  if (!isIos()) return ''
  try {
    return nativePlugin<{ testSyncFunc?: () => string }>('Z-AdservicesPlugun')?.testSyncFunc?.() ?? ''
  } catch (error) {
    console.warn('[adservices] 获取 token 失败', error)
    return ''
  }
}

const askOnce = () =>
  queryPlatformParameterList(SWITCH, { isSilent: true }).catch((error: unknown) =>
    console.warn('[AppStoreAttribution] 获取上报开关失败，稍后重试', error),
  )

async function askForSwitch() {
  const answer = await askUntil(() => isOnline() && askOnce(), { every: 2000, patience: 60_000 })
  if (answer) return isSameCode(answer.model?.[0]?.paraValue, SWITCH_ON)
  console.warn('[AppStoreAttribution] 获取上报开关超时，本次不缓存，下次再试')
  return undefined
}

let answer: Promise<boolean | undefined> | undefined

/** Whether the platform takes the App Store's token. Undefined while it hasn't said: the next call asks again. */
export const fetchAttributionReportSwitch = () =>
  (answer ??= askForSwitch().then(isOn => {
    if (isOn === undefined) answer = undefined
    return isOn
  }))
