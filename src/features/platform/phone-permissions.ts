import { getPermission, requestPermission, type PhonePermission } from '@/kit/abilities/permissions'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'

/** What the phone asks its user for. Pictures they pick themselves, and their contacts can't be read. */
const ASKED = new Map<string, PhonePermission>([
  ['location', 'location'],
  ['camera', 'camera'],
  ['microphone', 'microphone'],
  ['notification', 'notifications'],
])
const FREE = 'album'

interface Texts {
  title: string
  msg: string
}

interface PermissionTexts {
  /** Asks before the phone does. */
  reason?: Texts
  /** Leads to the phone's settings, where the phone no longer asks. */
  blocked?: Texts
}

const BLOCKED = { title: '权限未开启', msg: '您已关闭该权限，请前往系统设置中手动开启' }

/** Whether the app may use it: "location", "camera", "microphone", "notification" or "album". Asks nobody. */
export async function hasPhonePermission(name: string): Promise<boolean> {
  const permission = ASKED.get(name)
  return permission ? (await getPermission(permission)) === 'granted' : name === FREE
}

const asking = new Map<string, Promise<boolean>>()

/** Asks the user where they haven't agreed yet; all who wait for the same permission get the one answer. */
export function requestPhonePermission(name: string, texts: PermissionTexts = {}): Promise<boolean> {
  const answer = asking.get(name) ?? ask(name, texts).finally(() => asking.delete(name))
  asking.set(name, answer)
  return answer
}

async function ask(name: string, { reason, blocked = BLOCKED }: PermissionTexts): Promise<boolean> {
  if (await hasPhonePermission(name)) return true
  const permission = ASKED.get(name)
  if (!permission) return false
  if (reason && !(await isAgreed(reason, '同意', '拒绝'))) return false

  const state = await requestPermission(permission).catch(() => 'denied')
  if (state === 'granted') return true
  if ((await getPermission(permission)) === 'denied') void offerSettings(blocked)
  return false
}

const isAgreed = (texts: Texts, confirmButtonText: string, cancelButtonText?: string) =>
  useGlobalMessageStore().isConfirmed({ ...texts, confirmButtonText, cancelButtonText })

async function offerSettings(texts: Texts) {
  if (await isAgreed(texts, '去设置')) openPhoneSettings()
}

/** A web page can't open them. */
export const openPhoneSettings = (apology = '请手动前往系统设置开启权限') => toast.show(apology)

/** True when the app may record sound. */
export const ensureMicrophonePermission = () =>
  requestPhonePermission('microphone', {
    blocked: { title: '需要麦克风权限', msg: '使用该功能需要访问麦克风，请在设置中开启麦克风权限。' },
  })
