import { settings } from '@/configs/settings'
import { nativePlugin } from '@/kit/abilities/native'
import { storage } from '@/kit/storage'
import { isIos, remember } from './phone'

interface AdvertisingPlugin {
  initStart: (account: { actionSetId: string; secretKey: string }, started: () => void) => void
  getCaid: () => unknown
}

const CAID_KEY = 'krvo_clue_caid'

let record = storage.get<string>(CAID_KEY) ?? ''
let isAsked = false

/** The advertising plug-in's record when it is known, else empty while the plug-in is asked for it. */
export function requestGdtCaid() {
  if (!isIos()) return ''
  const plugin = nativePlugin<AdvertisingPlugin>('GDTActionPlugin-GDTActionTool')
  if (record || isAsked || !plugin) return record

  isAsked = true
  try {
    plugin.initStart({ actionSetId: settings.gdtActionSetId, secretKey: settings.gdtSecretKey }, () => {
      isAsked = false
      keepRecord(plugin)
    })
  } catch (error) {
    isAsked = false
    console.error('[gdt-caid] GDTActionPlugin 不可用:', error)
  }
  return record
}

function keepRecord(plugin: AdvertisingPlugin) {
  try {
    const answer = plugin.getCaid() as { message?: string } | undefined
    if (answer?.message !== 'OK') return
    record = JSON.stringify(answer)
    remember(CAID_KEY, record)
  } catch (error) {
    console.error('[gdt-caid] getCaid 失败:', error)
  }
}

/** The whole record, as the plug-in gave it. */
export function getCaid() {
  requestGdtCaid()
  return record
}

/** The identifier alone; a record that can't be read counts as the identifier itself. */
export function extractCaid(text: string) {
  try {
    const { caid, data = [] } = JSON.parse(text) as { caid?: string; data?: { caid?: string }[] }
    return (caid || data.find(item => item.caid)?.caid || text).trim()
  } catch {
    return text.trim()
  }
}
