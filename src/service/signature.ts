/*
 * Makes the signed fields and the id that the interceptor adds to a request. Defaults are filled
 * in before sorting and hashing, so the digest covers them too.
 */
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { generateUuid } from '@/utils/crypto/uuid'

export interface SignatureFields {
  app_platform: string
  passport?: string
  client_biz_type?: string
  device_id?: string
  client_version?: string
  api_version?: string
  client_timestamp?: string
  c_random?: string
}

/** The fields in the order of their names, followed by the digest that binds them to the login token. */
export function signRequestFields(fields: SignatureFields): Record<string, string> {
  if (!fields.app_platform) throw new Error('app_platform is required')
  // An empty text counts as missing here. The random number lies between 1000 and 9999.
  const complete = {
    ...fields,
    client_version: fields.client_version || '1.0.0',
    api_version: fields.api_version || '1.0.0',
    client_timestamp: fields.client_timestamp || String(Date.now()),
    c_random: fields.c_random || String(1000 + Math.floor(Math.random() * 9000)),
  }
  // Names are unique keys, so the comparison needs no case for equal ones.
  const sorted = Object.entries(complete)
    .map(([name, value]) => [name, value ?? ''] as const)
    .sort(([a], [b]) => (a < b ? -1 : 1))
  // Empty fields are left out of the hashed text but stay in the result.
  const text = sorted
    .filter(([, value]) => value !== '')
    .map(pair => pair.join('='))
    .join('&')
  // The token counts twice: with passport T the hashed text ends in "passport=TT".
  const sign = bytesToHex(md5(utf8ToBytes(text + (fields.passport ?? ''))))
  return { ...Object.fromEntries(sorted), sign }
}

export const newRequestId = () => generateUuid().replaceAll('-', '')
