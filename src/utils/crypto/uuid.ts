import { bytesToHex, randomBytes } from '@noble/ciphers/utils.js'

/** Version 4. The browser's own generator is missing on plain http, where a phone opens a test build. */
export function generateUuid(): string {
  const bytes = randomBytes(16)
  bytes[6] = (bytes[6] & 0x0f) | 0x40
  bytes[8] = (bytes[8] & 0x3f) | 0x80
  return bytesToHex(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
