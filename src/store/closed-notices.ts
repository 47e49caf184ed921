import { shallowReactive } from 'vue'

/** Notices that the user closed: on no page do they show again, until a logout or the next start. */
const closed = shallowReactive(new Set<string>())

export const isNoticeClosed = (key: string) => closed.has(key)
export const closeNotice = (key: string) => void closed.add(key)
export const clearClosedNotices = () => closed.clear()
