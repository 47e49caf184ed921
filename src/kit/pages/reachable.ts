import { timeLimit } from '../time-limit'

/** How long a host may keep silent, in ms. */
export const PATIENCE = 10_000

/** Whether the host of a web page answers. A frame doesn't tell: the browser calls its own error page loaded, too. */
export const isReachable = async (address: string) => (await answersAtAll(address)) || loadsUnseen(address)

/** Any answer will do. Not asked at the address itself, which may be good for one visit only. */
const answersAtAll = async (address: string) => {
  try {
    await fetch(new URL('/favicon.ico', address), {
      method: 'HEAD',
      mode: 'no-cors',
      cache: 'no-store',
      credentials: 'omit',
      signal: timeLimit(PATIENCE),
    })
    return true
  } catch {
    return false
  }
}

/** For hosts that forbid `fetch`. An object tells whether its page came; here it can run no script. */
function loadsUnseen(address: string) {
  const box = document.createElement('iframe')
  box.sandbox.value = 'allow-same-origin'
  box.inert = true
  box.style.cssText = 'position: fixed; top: 0; width: 1px; height: 1px; visibility: hidden'
  document.body.append(box)

  const trial = Object.assign(document.createElement('object'), { type: 'text/html', data: address })
  return new Promise<boolean>(resolve => {
    trial.addEventListener('load', () => resolve(true))
    trial.addEventListener('error', () => resolve(false))
    setTimeout(resolve, PATIENCE, false)
    box.contentDocument!.body.append(trial)
  }).finally(() => box.remove())
}
