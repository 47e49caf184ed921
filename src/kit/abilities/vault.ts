import { NotAvailable } from '../not-available'

/**
 * Seals texts with a random key of this device that no script can read out. Where the browser offers no such key
 * (a page that isn't served safely) nothing can be sealed.
 */
const DATABASE = 'vault'
const KEYS = 'keys'

let key: Promise<CryptoKey> | undefined

function ciphers() {
  if (!crypto.subtle) throw new NotAvailable('vault')
  return crypto.subtle
}

export async function seal(text: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const sealed = await ciphers().encrypt(
    { name: 'AES-GCM', iv },
    await deviceKey(),
    new TextEncoder().encode(text),
  )
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)))
}

/** Rejects when the text was sealed by another device or has been changed. */
export async function unseal(sealed: string): Promise<string> {
  const bytes = Uint8Array.from(atob(sealed), character => character.charCodeAt(0))
  const text = await ciphers().decrypt(
    { name: 'AES-GCM', iv: bytes.slice(0, 12) },
    await deviceKey(),
    bytes.slice(12),
  )
  return new TextDecoder().decode(text)
}

function deviceKey() {
  key ??= findKey()
  key.catch(() => (key = undefined))
  return key
}

async function findKey(): Promise<CryptoKey> {
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open(DATABASE, 1)
    opening.addEventListener('upgradeneeded', () => opening.result.createObjectStore(KEYS))
    opening.addEventListener('success', () => resolve(opening.result))
    opening.addEventListener('error', () => reject(opening.error))
  })
  const kept = await ask<CryptoKey | undefined>(database.transaction(KEYS).objectStore(KEYS).get('device'))
  if (kept) return kept
  const made = await ciphers().generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  await ask(database.transaction(KEYS, 'readwrite').objectStore(KEYS).put(made, 'device'))
  return made
}

const ask = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.addEventListener('success', () => resolve(request.result))
    request.addEventListener('error', () => reject(request.error))
  })
