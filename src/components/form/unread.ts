import { toast } from '@/kit/toast'

/**
 * For each click in the app, on its way down: a button that leads on waits while a field beside it holds what can't be
 * read. The form has nothing of that, and would go out without it.
 */
export function holdAtUnread(click: Event) {
  const button = (click.target as Element).closest('.van-button--primary, .leads-on')
  const field = button?.closest('[role=dialog], [data-route]')?.querySelector('.text-field--unread')
  if (!field) return
  click.stopPropagation()
  field.scrollIntoView({ block: 'center' })
  toast.show(field.querySelector('.van-field__error-message')?.textContent ?? '')
}
