import { shallowRef } from 'vue'
import { keptImport } from '@/async/kept-import'
import type * as Render from './render'

const importRenderer = keptImport(() => import('./render'))

/** Missing until its code has come. */
export const renderer = shallowRef<typeof Render>()

/** Call it beside the request for a text. Without a network replies show as plain text, and the next call tries again. */
export const loadRenderer = () =>
  importRenderer().then(
    loaded => void (renderer.value = loaded),
    () => {},
  )
