/*
 * Keeps the side menu's rows in step with the gateway and loads stored conversations into the open
 * one. `listing` fetches the sessions and sets the rows, while `restoring` fetches one thread and
 * hands it to `conversation.open`. Pinning, renaming and deleting run as commands that share
 * `catchUp`, which lists again. The conversation reports back through its `sessionId`, which adds
 * a row for a new session, and its `thread`, whose change cancels a load.
 */
import { shallowRef, watch } from 'vue'
import { sessionApi, sessionIdOf, type Session } from '@/api/assistant/sessions'
import { latest } from '@/async/latest'
import { AssistantKey } from '@/configs/ai-gateway'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { accountRecord } from '@/store/account-record'
import { reasonOf } from '@/utils/failure'
import type { Conversation } from '../conversation/useConversation'
import { loadRenderer } from '../markdown/renderer'
import { messagesOf, newRow, oneLine, rowOf, todaysSession, type SessionListItem } from './stored'

interface SessionsOptions {
  pageCode: () => string | undefined
  /** The user has opened a stored conversation. */
  onRestored: () => void
  /** They have deleted the one that shows. */
  onOpenOneRemoved: () => void
}

/**
 * The rows last shown, kept per account for when the list can't be fetched.
 */
const lastShown = accountRecord<SessionListItem[]>(() => AssistantKey.sessions)

/**
 * The renderer loads alongside, so the thread needn't wait for it afterwards. Its failure is
 * swallowed by `loadRenderer` and can't fail the restore.
 */
async function fetchThread(id: string, { isQuiet = false } = {}) {
  const [session] = await Promise.all([sessionApi.detail(id), loadRenderer()])
  return { id, isQuiet, messages: messagesOf(session ?? {}) }
}

/** The user's stored conversations. */
export function useSessions(
  conversation: Conversation,
  { pageCode, onRestored, onOpenOneRemoved }: SessionsOptions,
) {
  const { sessionId, thread } = conversation
  const rows = shallowRef<SessionListItem[]>([])
  const hasFailed = shallowRef(false)
  // The sessions as the gateway gave them, empty after a failure. `restoreToday` needs their
  // times, which the rows hold only as display text.
  let listed: Session[] = []

  function show(next: SessionListItem[]) {
    rows.value = next
    lastShown.write(next)
  }

  /** Its deletion was asked for. Where no answer came, a later list tells that it is gone. */
  let deleted: string | undefined

  // A failure becomes `undefined`, which keeps it apart from an empty list.
  const listing = latest(
    () => sessionApi.list(pageCode()).catch(() => undefined),
    sessions => {
      listed = sessions ?? []
      hasFailed.value = !sessions
      // The remembered rows are shown but not written again, and the check for a deleted session
      // is skipped, since a failed list proves nothing.
      if (!sessions) return void (rows.value = lastShown.read() ?? rows.value)
      show(sessions.map(rowOf))
      // Before any deletion `deleted` is undefined, which no session id equals.
      if (deleted === sessionId.value && !rows.value.some(({ id }) => id === deleted)) onOpenOneRemoved()
    },
  )

  // A new conversation gets its id while the first reply comes in, when the question is already in
  // the thread. Its row is put on top without asking for the list again.
  watch(sessionId, id => {
    const [first] = thread.value
    if (id && first && !rows.value.some(row => row.id === id)) show([newRow(id, first), ...rows.value])
  })

  const restoring = latest(fetchThread, ({ id, messages, isQuiet }) => {
    conversation.open(id, messages)
    if (!isQuiet) onRestored()
  })
  // A change to the open conversation cancels the loading of a stored one.
  watch(thread, restoring.forget, { flush: 'sync' })

  async function restoreToday() {
    // The array itself serves as a mark: sending or opening anything replaces it, and then today's
    // session must not take its place.
    const untouched = thread.value
    await listing.run()
    const today = todaysSession(listed)
    if (!today || thread.value !== untouched) return
    // The user didn't ask for this, so a failure goes to the console and not into a toast.
    await restoring
      .run(sessionIdOf(today), { isQuiet: true })
      .catch((error: unknown) => console.warn('[assistant]', error))
  }

  const restore = (id: string) =>
    restoring.run(id).catch((failure: unknown) => toast.show(reasonOf(failure, '历史消息加载失败')))

  // `listing` doesn't reject when the request fails, so the flag tells whether the list really
  // came.
  async function catchUp() {
    await listing.run()
    return !hasFailed.value
  }

  const pin = useCommand({
    catchUp,
    failureText: '操作失败，请稍后重试',
    async run(step, { id, pinned }: SessionListItem) {
      // Sends the opposite of what the row shows.
      await step.send(() => sessionApi.update(id, { topFlag: pinned ? 0 : 1 }))
      await step.done(pinned ? '已取消置顶' : '已置顶')
    },
  })

  const rename = useCommand({
    catchUp,
    failureText: '重命名失败，请稍后重试',
    async run(step, { id, title }: SessionListItem, typed: string) {
      // A title is a single line. An empty or unchanged one ends the command before anything is
      // sent.
      const sessTitle = oneLine(typed.trim())
      if (!sessTitle || sessTitle === title) return
      await step.send(() => sessionApi.update(id, { sessTitle }))
      await step.done('已重命名')
    },
  })

  const remove = useCommand({
    catchUp,
    failureText: '删除失败，请稍后重试',
    async run(step, { id }: SessionListItem) {
      await step.confirm({ title: '删除会话？', msg: '删除后无法恢复' })
      // Noted before the request, so that the next list can settle it even if the answer is lost.
      deleted = id
      await step.send(() => sessionApi.remove(id))
      // Compared only after the answer, since the user may have opened another conversation in the
      // meantime.
      if (id === sessionId.value) onOpenOneRemoved()
      await step.done('已删除')
    },
  })

  return {
    rows,
    hasFailed,
    isListing: listing.isRunning,
    list: listing.run,
    restoreToday,
    restore,
    pin: pin.run,
    rename: rename.run,
    remove: remove.run,
  }
}

export type Sessions = ReturnType<typeof useSessions>
