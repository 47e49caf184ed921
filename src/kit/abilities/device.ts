import { NotAvailable } from '../not-available'

export interface Location {
  longitude: number
  latitude: number
  /** In m. */
  accuracy: number
}

/** Rejects with a message that holds "permission" or "timeout" when that was the reason. */
export function getLocation({ timeout = 10_000 } = {}): Promise<Location> {
  return new Promise((resolve, reject) => {
    if (!isSecureContext || !navigator.geolocation) return reject(new NotAvailable('location'))
    navigator.geolocation.getCurrentPosition(
      ({ coords: { longitude, latitude, accuracy } }) => resolve({ longitude, latitude, accuracy }),
      ({ code }) => reject(new Error(['', 'permission denied', 'position unavailable', 'timeout'][code])),
      { enableHighAccuracy: true, timeout },
    )
  })
}

/** To be called straight from a tap, since iPhones copy at no other time. A text that isn't there yet comes as a promise. */
export async function setClipboard(text: string | Promise<string>) {
  if (!navigator.clipboard) return copySelected(await text)
  if (typeof text === 'string' || !('ClipboardItem' in window))
    return navigator.clipboard.writeText(await text)
  const content = text.then(known => new Blob([known], { type: 'text/plain' }))
  // A browser that refuses to copy never looks at it.
  content.catch(() => {})
  await navigator.clipboard.write([new ClipboardItem({ 'text/plain': content })])
}

/** Copies by way of a selected text field: plain http has no clipboard. */
function copySelected(text: string) {
  const focused = document.activeElement
  const field = document.createElement('textarea')
  field.value = text
  field.readOnly = true
  field.style.cssText = 'position:fixed;top:0;opacity:0'
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (focused instanceof HTMLElement) focused.focus({ preventScroll: true })
  if (!isCopied) throw new NotAvailable('clipboard')
}

/** The user may refuse. */
export const getClipboard = () =>
  navigator.clipboard ? navigator.clipboard.readText() : Promise.reject(new NotAvailable('clipboard'))

export function makePhoneCall(phoneNumber: string) {
  location.href = `tel:${phoneNumber}`
}

/** Leaves the app for another one, or for the browser. */
export function openOutside(url: string) {
  window.open(url, '_blank', 'noopener')
}

/** Gives the app's own window to another site, which is to send the user back. */
export const leaveFor = (url: string) => location.replace(url)

export interface PhoneContact {
  name: string
  phoneNumbers: string[]
}

interface ContactsManager {
  select(fields: string[], options: { multiple: boolean }): Promise<{ name?: string[]; tel?: string[] }[]>
}

export const canChooseContacts = () => 'contacts' in navigator

/** Lets the user pick from the phone's address book; empty when they pick nobody. */
export async function chooseContacts(): Promise<PhoneContact[]> {
  const { contacts } = navigator as { contacts?: ContactsManager }
  if (!contacts) throw new NotAvailable('contacts')
  const chosen = await contacts.select(['name', 'tel'], { multiple: true })
  return chosen.map(({ name, tel }) => ({ name: name?.[0] ?? '', phoneNumbers: tel ?? [] }))
}
