/*
 * Opens the assistant as the owner and adds to the app's helpers a question field, a way to ask
 * and a wait. `ask` returns once the send button is tapped, so a caller needing the finished reply
 * awaits `answered` next.
 */
import { openApp } from '../app'
import { typeInto } from '../typing'

export const CHAT_PAGE = '/subs/xiaoheng/pages/chat/index'

/** The administrator at the assistant. */
export async function openChat(query = '') {
  const app = await openApp({ as: 'owner', path: CHAT_PAGE + query })
  const field = app.page.getByRole('textbox', { name: '向小衡提问' })
  return {
    ...app,
    field,
    async ask(text: string) {
      await typeInto(field, text)
      await app.tap('发送')
    },
    /** Waits until the last reply has ended. */
    answered: () => app.page.getByRole('button', { name: '停止生成' }).waitFor({ state: 'detached' }),
    replies: app.page.getByRole('article', { name: '小衡' }),
  }
}
