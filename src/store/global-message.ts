import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import { topPage, type Page } from '@/kit/pages'

export const MessageButtonType = { DEFAULT: 0, VERTICAL: 1 } as const
export type MessageButtonType = (typeof MessageButtonType)[keyof typeof MessageButtonType]

export interface MessageTextPart {
  text: string
  highlight?: boolean
}

export interface MessageOptions {
  title?: string
  msg?: string | MessageTextPart[]
  showCancelButton?: boolean
  confirmButtonText?: string
  cancelButtonText?: string
  closeOnMask?: boolean
  /** It bars its page: the back key leaves the page instead of closing the dialog. */
  passBack?: boolean
  /** Replaces the class of the button arrangement. */
  customClass?: string
  /** A close mark in the corner. */
  showCloseButton?: boolean
  /** The label of a third button. */
  extraButtonText?: string
  /** Runs on confirm, before the dialog closes; false keeps it open. */
  beforeConfirm?: () => boolean | Promise<boolean>
}

/** "dismiss": nobody answered, the dialog went away. */
export interface MessageAnswer {
  action: 'confirm' | 'extra' | 'cancel' | 'close' | 'dismiss'
}

export class UserCancelled extends Error {
  constructor(readonly result: MessageAnswer) {
    super('User cancelled')
  }
}

export interface ShownMessage extends Omit<MessageOptions, 'msg'> {
  parts: MessageTextPart[]
  buttonType: MessageButtonType
  /** The page that asked; the dialog shows there only. */
  page: Page | undefined
}

/** Dialogs for code that owns no page. One at a time; every caller gets its answer. */
export const useGlobalMessageStore = defineStore('global-message', () => {
  const message = shallowRef<ShownMessage>()
  /** Grows with every dialog. */
  const showSessionId = ref(0)
  let pending:
    { resolve: (answer: MessageAnswer) => void; reject: (reason: UserCancelled) => void } | undefined

  /** Resolves on confirm and on the third button, else rejects with `UserCancelled`. */
  function show(options: MessageOptions | string, buttonType: MessageButtonType = 0): Promise<MessageAnswer> {
    handleResult({ action: 'dismiss' })
    const given = typeof options === 'string' ? { msg: options } : options
    const { msg = '', ...rest } = given
    showSessionId.value++
    message.value = {
      ...rest,
      parts: typeof msg === 'string' ? [{ text: msg }] : msg,
      buttonType,
      page: topPage.value,
    }
    return new Promise((resolve, reject) => (pending = { resolve, reject }))
  }

  const alert = (options: MessageOptions | string) => show({ title: '提示', ...asOptions(options) })

  const confirm = (
    options: MessageOptions | string,
    { buttonType = MessageButtonType.DEFAULT }: { buttonType?: MessageButtonType } = {},
  ) => show({ title: '确认', showCancelButton: true, ...asOptions(options) }, buttonType)

  /** Tells something, whatever the user does with it. */
  const notify = (options: MessageOptions | string) => void alert(options).catch(() => {})

  const isConfirmed = (options: MessageOptions | string) =>
    confirm(options).then(
      () => true,
      () => false,
    )

  /** For a question whose second button does something, too: closing it presses neither. */
  const choose = (options: MessageOptions) =>
    confirm(options).then(
      ({ action }) => action,
      ({ result }: UserCancelled) => result.action,
    )

  /** For the dialog's host. An answer to an older dialog changes nothing. */
  function handleResult(answer: MessageAnswer, sessionId = showSessionId.value) {
    if (sessionId !== showSessionId.value) return
    const asked = pending
    pending = undefined
    message.value = undefined
    if (answer.action === 'confirm' || answer.action === 'extra') asked?.resolve(answer)
    else asked?.reject(new UserCancelled(answer))
  }

  const close = () => handleResult({ action: 'dismiss' })

  return { message, showSessionId, show, alert, notify, confirm, isConfirmed, choose, close, handleResult }
})

const asOptions = (options: MessageOptions | string) =>
  typeof options === 'string' ? { msg: options } : options
