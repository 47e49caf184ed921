import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import type { Picture } from './picture'

/** All that one opening shares. It is replaced whole, so no poster ever meets the code of another goods source. */
export interface Shared {
  /** The poster of a goods source, or that of its goods code. */
  kind: 'goods' | 'code'
  /** What the QR code and the link carry. */
  identifyCode: string
  /** Its link opens the drivers' search, not the goods source. */
  opensSearch?: boolean
  /** The page has made the poster itself, and has made all checks. */
  isOwn?: boolean
  poster: Picture
  /** Stands for the poster on a chat's card. */
  chatCard?: Picture
}

/** What was opened for sharing last. A page reads it when the phone asks what to share. */
export const useShareStore = defineStore('share', () => ({ shared: shallowRef<Shared>() }))
