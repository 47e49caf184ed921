import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { pause } from '@/async/pause'
import { PlatformCode } from '@/configs/business-enums'
import { nativePlugin } from '@/kit/abilities/native'
import { isOnline } from '@/kit/network'
import { isIos } from '@/service/device-identifiers'
import { waitFor } from '@/service/device-identifiers/wait-for'
import { isSameCode } from '@/utils/text'

const SWITCH = { platformCode: PlatformCode.ORCH, paraCodeList: ['260509272'] }
const SWITCH_ON = '10'
const PATIENCE = 60_000
const PAUSE = 2000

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

async function askUntilAnswered() {
  const deadline = Date.now() + PATIENCE
  await waitFor(isOnline, PATIENCE)
  while (Date.now() < deadline) {
    try {
      const { model } = await queryPlatformParameterList(SWITCH, { tells: 'nothing' })
      return isSameCode(model?.[0]?.paraValue, SWITCH_ON)
    } catch (error) {
      console.warn('[AppStoreAttribution] 获取上报开关失败，稍后重试', error)
      await pause(PAUSE)
    }
  }
  console.warn('[AppStoreAttribution] 获取上报开关超时，本次不缓存，下次再试')
  return undefined
}

let answer: Promise<boolean | undefined> | undefined

/** Whether the platform takes the store's word for an install. Undefined while it hasn't said: the next call asks again. */
export const fetchAttributionReportSwitch = () =>
  (answer ??= askUntilAnswered().then(isOn => {
    if (isOn === undefined) answer = undefined
    return isOn
  }))
