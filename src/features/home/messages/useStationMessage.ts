import { onScopeDispose, shallowRef } from 'vue'
import { getText2mp3, markAsReadAPI, queryUnreadMessages, type InnerMessage } from '@/api/platform/messages'
import { latest } from '@/async/latest'
import { playSound } from '@/kit/abilities/sound'
import { onHide, onShow } from '@/kit/pages'
import { useUserStore } from '@/store/user'

const READ_ALOUD = '1'
/** In ms: how long a silent message shows, and a spoken one after its last word. */
const TIME_TO_READ = 10_000
const AFTER_SPEAKING = 3000

/** A message that can't be spoken is still shown. */
async function loadNewest() {
  const message = (await queryUnreadMessages()).model?.[0]
  if (message?.broadcastFlag !== READ_ALOUD) return { message }
  const speech = await getText2mp3({ inputText: message.content, businessType: 'msgTemplateTTS' }).catch(
    (error: unknown) => console.error('获取TTS音频失败:', error),
  )
  return { message, soundUrl: speech?.model?.[0]?.fileUrl }
}

/** The newest unread message, for a few seconds at each show of the page. */
export function useStationMessage() {
  const shown = shallowRef<InnerMessage>()
  let timer: ReturnType<typeof setTimeout> | undefined
  let stopSound: (() => void) | undefined

  function hide() {
    newest.forget()
    clearTimeout(timer)
    stopSound?.()
    shown.value = undefined
  }

  function hideIn(time: number, message: InnerMessage) {
    if (shown.value !== message) return
    clearTimeout(timer)
    timer = setTimeout(hide, time)
  }

  const newest = latest(loadNewest, ({ message, soundUrl }) => {
    if (!message) return
    shown.value = message
    if (soundUrl) stopSound = playSound(soundUrl, () => hideIn(AFTER_SPEAKING, message))
    else hideIn(message.broadcastFlag === READ_ALOUD ? AFTER_SPEAKING : TIME_TO_READ, message)
    markAsReadAPI({ messageIds: [message.messageId] }).then(
      () => useUserStore().refreshUnreadMessageCount(),
      (error: unknown) => console.error('标记消息已读失败', error),
    )
  })

  onShow(() => newest.run().catch((error: unknown) => console.error('[消息查询] 查询失败:', error)))
  onHide(hide)
  onScopeDispose(hide)
  return { shown, hide }
}
