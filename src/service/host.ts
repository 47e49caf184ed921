import type { EnvType } from '@/configs/environments'

/** What the request client is handed at start, since it stands below the session and the screen. */
export interface ClientHost {
  environment: () => EnvType
  token: () => string
  /** Whose data the platform answers with. */
  account: () => string
  /** The token of the personal account behind an operator, for campaign requests. */
  personalToken: () => string
  /** The server no longer takes this token. If it is the running session's, that ends, and the user reads why. */
  sessionRefused: (token: string, reason: string) => void
  showAlert: (options: {
    title: string
    msg: string
    confirmButtonText?: string
    customClass?: string
  }) => void
  channel: () => string
}

let connected: ClientHost | undefined

export function connectClient(host: ClientHost) {
  connected = host
}

export function clientHost(): ClientHost {
  if (!connected) throw new Error('The request client is used before connectClient()')
  return connected
}
