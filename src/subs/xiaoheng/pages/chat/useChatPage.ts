/*
 * Connects the parts of the assistant's chat page: conversation, sessions, suggestions and the
 * composer. The business area comes from the page query or the side menu and reaches the others
 * through getters, so a later choice is seen everywhere. Booting restores today's session, while
 * startChat clears the thread and sets the area anew.
 */
import { computed, provide, ref, watch } from 'vue'
import { setFuncId } from '@/api/assistant/gateway'
import { cardContextKey } from '@/features/assistant/conversation/card-context'
import { useConversation } from '@/features/assistant/conversation/useConversation'
import { ensureAssistantToken, fetchAssistantIdentity } from '@/features/assistant/identity'
import { loadRenderer } from '@/features/assistant/markdown/renderer'
import { assistantChatPage } from '@/features/assistant/pages'
import { useSessions } from '@/features/assistant/sessions/useSessions'
import { useOpeningSuggestions } from '@/features/assistant/welcome/useOpeningSuggestions'
import { toast } from '@/kit/toast'

/**
 * What the page needs of the input box. The getter may give null, so its calls are optional.
 */
interface Composer {
  takeDraftText: () => string
  reset: () => void
}

/** The business areas that sessions, suggestions and questions can be about. */
const ASSISTANT_PAGE_CODES = [
  'HOME',
  'SHIPPING_MANAGEMENT',
  'RECEIVING_MANAGEMENT',
  'WAYBILL_MANAGEMENT',
  'INVOICE_MANAGEMENT',
]

/**
 * Case and outer spaces don't matter: ' home ' gives HOME. An unknown entry gives undefined,
 * meaning no particular area.
 */
const normalizePageCode = (entry: string) =>
  ASSISTANT_PAGE_CODES.find(code => code === entry.trim().toUpperCase())

export function useChatPage(composer: () => Composer | null) {
  const { sceneCode = '', funcId, token } = assistantChatPage.useQuery()
  /** The area chosen in the side menu. It replaces the page's own until a new chat. */
  const activeEntry = ref<string>()
  const entry = computed(() => activeEntry.value ?? sceneCode)
  const pageCode = computed(() => normalizePageCode(entry.value))
  const isBooting = ref(true)
  const isSideMenuOpen = ref(false)

  const conversation = useConversation(() => pageCode.value)
  const isEmpty = computed(() => !conversation.thread.value.length)
  // Suggestions are wanted only for an empty thread after booting, as restoring a session may
  // still fill it.
  const suggestions = useOpeningSuggestions(
    () => pageCode.value,
    () => isEmpty.value && !isBooting.value,
  )
  const sessions = useSessions(conversation, {
    pageCode: () => pageCode.value,
    onRestored() {
      isSideMenuOpen.value = false
      composer()?.reset()
    },
    onOpenOneRemoved: clear,
  })

  provide(cardContextKey, {
    runReply: conversation.runReply,
    changeCard: conversation.changeCard,
    // The draft is handed over as a function, so it is taken only when called for; without a
    // composer it is empty.
    submitCard: card => conversation.submitCard(card, () => composer()?.takeDraftText() ?? ''),
  })
  // Loads it while the assistant thinks.
  watch(conversation.isSending, loadRenderer)

  function clear() {
    conversation.open()
    composer()?.reset()
  }

  function startChat(chosenEntry?: string) {
    // Called without an entry this resets to undefined, and the page's own sceneCode applies
    // again.
    activeEntry.value = chosenEntry
    // Ends the booting state at once, so a new chat doesn't wait for the session being restored.
    isSideMenuOpen.value = isBooting.value = false
    clear()
    void suggestions.startOver()
  }

  async function boot() {
    // The function id and token are set first, ahead of the requests that boot starts below.
    setFuncId(funcId)
    ensureAssistantToken(token)
    // Side by side: only a question needs the identity, and waits for it.
    fetchAssistantIdentity().catch(() => toast.show('用户身份获取失败'))
    void suggestions.startOver()
    await sessions.restoreToday()
    // Cleared only after the restore, so the thread's emptiness is judged on its final content.
    isBooting.value = false
  }
  void boot()

  return {
    entry,
    activeEntry,
    pageCode,
    isBooting,
    isEmpty,
    isSideMenuOpen,
    conversation,
    suggestions,
    sessions,
    startChat,
  }
}
