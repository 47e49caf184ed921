import { within } from '@/async/within'
import { deepCopy } from '@/utils/records'
import { asText } from '@/utils/text'
import type { Step } from './step'

/** What is changed together in a form, as its user reads it: a `label` such as "应收运费", and "2500元" from `show`. */
export interface Part<Form> {
  label: string
  show: (form: Form) => string
  /** What is taken along and doesn't show, always in the same order. What an answer lacks of it is no news. */
  besides?: (form: Form) => (string | undefined)[]
  take: (form: Form, stored: Form) => void
  /** People change it, but nobody can remove it: where an answer lacks it, that is no news. */
  isLasting?: boolean
}

export const fieldPart = <Form extends object>(
  label: string,
  field: keyof Form,
  { show = form => asText(form[field]), isLasting }: Partial<Pick<Part<Form>, 'show' | 'isLasting'>> = {},
): Part<Form> => ({
  label,
  show,
  take: (form, stored) => void (form[field] = stored[field]),
  isLasting,
})

function isSame<Form>({ show, besides = () => [] }: Part<Form>, known: Form, answer: Form) {
  const before = besides(known)
  return (
    show(known) === show(answer) && besides(answer).every((text, index) => !text || text === before[index])
  )
}

/** In ms. Long enough for two answers on a slow network: what comes later is taken for "nothing has changed". */
const PATIENCE = 10_000

/** What others may have changed, just before a record is sent. Undefined is no news: nothing came in time. */
export const loadNews = <Stored>(load: () => Promise<Stored>) =>
  within(PATIENCE, load()).catch(() => undefined)

/**
 * For a form that sends figures along which the user hasn't touched. Call what it gives within `step.send`: it takes over
 * what others have changed meanwhile, and asks where the user has changed the same. What can't be loaded is no news.
 */
export function sharedForm<Form extends object>(
  form: Form,
  partsOf: (form: Form, stored: Form) => Part<Form>[],
) {
  /** As it came from the platform, and as it last went out. */
  let known = [deepCopy(form)]

  return async function takeNews(step: Pick<Step, 'confirm'>, load: () => Promise<Form>) {
    const stored = await loadNews(load)
    if (stored) {
      const parts = partsOf(form, stored)
      for (const part of parts) if (part.isLasting && !part.show(stored)) part.take(stored, known[0]!)
      const moved = parts.filter(part => !known.some(one => isSame(part, one, stored)))
      // What the user has added counts like what they have removed.
      const isMine = (part: Part<Form>) => !isSame(part, known[0]!, form) || !isSame(part, form, known[0]!)
      const clashes = moved.filter(part => isMine(part) && !isSame(part, form, stored))
      const theirs = clashes.map(part => `${part.label}：${part.show(stored) || '无'}`)
      if (theirs.length)
        await step.confirm({
          title: '提醒',
          msg: ['以下内容已被他人修改为', ...theirs, '是否仍按您填写的内容提交？'].join('\n'),
          confirmButtonText: '仍然提交',
        })
      const news = moved.filter(part => !isMine(part))
      for (const part of news) part.take(form, stored)
    }
    known = deepCopy([stored ?? known[0]!, form])
  }
}

export type TakeNews<Form extends object> = ReturnType<typeof sharedForm<Form>>
