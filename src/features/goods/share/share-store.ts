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
  /** Its page has made it, and has asked all that there is to ask. */
  isOwn?: boolean
  poster: Picture
  /** Stands for the poster on a chat's card. */
  chatCard?: Picture
}

/** What was last opened for sharing, for the page that the phone asks what to share. */
export const useShareStore = defineStore('share', () => ({ shared: shallowRef<Shared>() }))
