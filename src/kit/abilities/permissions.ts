import { getLocation } from './device'
import { NotAvailable } from '../not-available'

export type PhonePermission = 'camera' | 'microphone' | 'location' | 'notifications'
export type PermissionState = 'granted' | 'denied' | 'prompt'

const BROWSER_NAMES: Record<PhonePermission, string> = {
  camera: 'camera',
  microphone: 'microphone',
  location: 'geolocation',
  notifications: 'notifications',
}

/** "prompt": nobody has asked yet, or it can't be told. */
export async function getPermission(name: PhonePermission): Promise<PermissionState> {
  try {
    return (await navigator.permissions.query({ name: BROWSER_NAMES[name] as PermissionName })).state
  } catch {
    return 'prompt'
  }
}

/** Asks the user, where they haven't answered before. */
export async function requestPermission(name: PhonePermission): Promise<PermissionState> {
  const state = await getPermission(name)
  if (state !== 'prompt') return state
  try {
    return await ask(name)
  } catch (error) {
    if (error instanceof NotAvailable) throw error
    // The phone may be allowed to and still fail, as a search for satellites does indoors.
    return (await getPermission(name)) === 'granted' ? 'granted' : 'denied'
  }
}

async function ask(name: PhonePermission): Promise<PermissionState> {
  // On plain http a browser refuses all of them, as if the user had.
  if (!isSecureContext) throw new NotAvailable(name)
  if (name === 'notifications') {
    if (!('Notification' in window)) throw new NotAvailable(name)
    const answer = await Notification.requestPermission()
    return answer === 'default' ? 'prompt' : answer
  }
  if (name === 'location') {
    await getLocation()
    return 'granted'
  }
  if (!navigator.mediaDevices) throw new NotAvailable(name)
  const stream = await navigator.mediaDevices.getUserMedia({
    video: name === 'camera',
    audio: name === 'microphone',
  })
  for (const track of stream.getTracks()) track.stop()
  return 'granted'
}
