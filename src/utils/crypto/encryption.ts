import { ecb } from '@noble/ciphers/aes.js'
import { settings } from '@/configs/settings'

const cipherOf = (key: string) => ecb(new TextEncoder().encode(key))

/** The server reads passwords in this form: AES, ECB, Base64. */
export function aesEncrypt(text: string, key: string = settings.passwordKey): string {
  const bytes = cipherOf(key).encrypt(new TextEncoder().encode(text))
  return btoa(String.fromCharCode(...bytes))
}

/** Throws when the text wasn't encrypted with this key. The app only encrypts: this is the other end. */
export function aesDecrypt(base64: string, key: string): string {
  const bytes = Uint8Array.from(atob(base64), char => char.charCodeAt(0))
  return new TextDecoder().decode(cipherOf(key).decrypt(bytes))
}
