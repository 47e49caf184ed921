import { toast } from '@/kit/toast'

/**
 * For each click in its capture phase. A button that leads on does nothing while a field beside it holds
 * unreadable text: the form would be sent without that.
 */
export function holdAtUnread(click: Event) {
  const button = (click.target as Element).closest('.van-button--primary, .leads-on')
  const field = button?.closest('[role=dialog], [data-route]')?.querySelector('.text-field--unread')
  if (!field) return
  click.stopPropagation()
  field.scrollIntoView({ block: 'center' })
  toast.show(field.querySelector('.van-field__error-message')?.textContent ?? '')
}
