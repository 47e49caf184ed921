import { createHash } from 'node:crypto'

const signedFields = [
  'api_version',
  'app_platform',
  'c_random',
  'client_biz_type',
  'client_timestamp',
  'client_version',
  'device_id',
  'passport',
]

/** The app signs who it is and when it asked; the login token stands in the signed text twice. */
export function signature(body: Record<string, unknown>) {
  const pairs = signedFields.filter(field => body[field]).map(field => `${field}=${body[field]}`)
  return createHash('md5')
    .update(`${pairs.join('&')}${body.passport ?? ''}`)
    .digest('hex')
}
