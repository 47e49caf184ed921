import type * as Engine from './leaflet'

export type * from './types'

const PATIENCE = 15_000

let engine: Promise<typeof Engine> | undefined
let failedAddress: string | undefined

/** Fetches the map's code, once for all maps. Rejects when it doesn't come in time; the next call tries again. */
export function loadMapEngine(): Promise<typeof Engine> {
  engine ??= fetchEngine().catch((cause: Error) => {
    engine = undefined
    failedAddress = /https?:\/\/[^\s?]+/.exec(cause.message)?.[0]
    throw new Error('network error: 地图加载失败', { cause })
  })
  return new Promise((resolve, reject) => {
    const clock = setTimeout(() => reject(new Error('timeout: 地图加载失败')), PATIENCE)
    engine!.then(resolve, reject).finally(() => clearTimeout(clock))
  })
}

/** Some browsers remember that a module failed and never ask for that address again; their error names it. */
const fetchEngine = (): Promise<typeof Engine> =>
  failedAddress ? import(/* @vite-ignore */ `${failedAddress}?try=${Date.now()}`) : import('./leaflet')
