import { shallowReactive } from 'vue'
import { releaseFile } from '@/kit/files'

/** A picture that is drawn once, when it is first asked for. After a failure it can be asked for again. */
export function picture(paint: () => Promise<string>) {
  let drawing: Promise<string> | undefined

  async function attempt() {
    state.hasFailed = false
    try {
      state.path = await paint()
    } catch (error) {
      console.error('生成海报失败:', error)
      state.hasFailed = true
      drawing = undefined
    }
    return state.path
  }

  const state = shallowReactive({
    /** Empty until it is drawn. */
    path: '',
    hasFailed: false,
    /** Gives the path, which is empty after a failure. */
    draw: (): Promise<string> => (drawing ??= attempt()),
    release: () => void drawing?.then(releaseFile),
  })
  return state
}

export type Picture = ReturnType<typeof picture>
