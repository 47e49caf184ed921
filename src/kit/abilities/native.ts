export interface NativeIdentifiers {
  oaid: string
  androidId: string
  imei: string
  idfa: string
}

/** Identifiers that only an installed phone app can read: a browser has none. */
export const nativeIdentifiers = (): NativeIdentifiers => ({ oaid: '', androidId: '', imei: '', idfa: '' })

/** A plug-in of the installed phone app: a browser has none. */
export const nativePlugin = <Plugin>(_name: string): Plugin | undefined => undefined
