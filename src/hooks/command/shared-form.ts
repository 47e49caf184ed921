import { partOf, sortNews, type Part } from '@/utils/merge'
import { deepCopy, isSame } from '@/utils/records'
import { asText } from '@/utils/text'
import type { Step } from './step'

/** What the user is told of a part: a `label` such as "应收运费", and "2500元" from `show`. */
export interface NamedPart<Form> extends Part<Form> {
  label: string
  show: (form: Form) => string
  /** People change it, but nobody can remove it: where it is missing in an answer, it has failed to load. */
  isLasting?: boolean
}

/** A single field. It has its own `read` where the same is written in two ways. */
export const fieldPart = <Form extends object>(
  label: string,
  field: keyof Form,
  { unit = '', ...more }: { unit?: string } & Partial<Omit<NamedPart<Form>, 'label' | 'take'>> = {},
): NamedPart<Form> => ({
  ...partOf<Form>(field),
  label,
  show: form => asText(form[field]) && asText(form[field]) + unit,
  ...more,
})

/** What a field is called and how it reads, or the field that it is changed together with. */
type PartRow<Owner> =
  [label: string, show: (owner: Owner) => string | undefined, more?: { isLasting: boolean }] | keyof Owner

/** A field that the form gains fails the type check here: without a row, an edit would undo what others enter in it. */
export type PartRows<Owner, But extends string = never> = Record<Exclude<keyof Owner, But>, PartRow<Owner>>

/**
 * Gives a function that makes the parts of a form. Fields in `notEntered`, at any depth, aren't compared:
 * they only tell a row or a picture from its neighbours, or follow from the rest.
 */
export const partsOfForm =
  <Form>(...notEntered: string[]) =>
  <Owner extends object>(
    ownerOf: (form: Form) => Owner,
    rows: NoInfer<Partial<Record<keyof Owner, PartRow<Owner>>>>,
  ) => {
    const names = Object.keys(rows) as (keyof Owner)[]
    return names.flatMap((name): NamedPart<Form>[] => {
      const row = rows[name]
      if (!Array.isArray(row)) return []
      const [label, show, more] = row
      const fields = names.filter(other => other === name || rows[other] === name)
      return [
        {
          label,
          read: form =>
            JSON.stringify(
              fields.map(field => ({ [field]: ownerOf(form)[field] })),
              (inner, value: unknown) => (notEntered.includes(inner) ? undefined : value),
            ),
          show: form => show(ownerOf(form)) ?? '',
          take(form, stored) {
            for (const field of fields) ownerOf(form)[field] = ownerOf(stored)[field]
          },
          ...more,
        },
      ]
    })
  }

/**
 * A form that is sent as a whole, with all that the user hasn't touched. Others change the same record: theirs is taken
 * just before, and where the user has changed the same thing, they are asked.
 */
export function sharedForm<Form extends object>(
  form: Form,
  partsOf: (form: Form, stored: Form) => NamedPart<Form>[],
  /** Puts into an answer what it lacks and nobody can remove, where that is less than a part. */
  mend?: (stored: Form, known: Form) => void,
) {
  /** The record as the form has it from the platform, and as it last went out. */
  let known = [deepCopy(form)]

  /** A change whose answer was lost may come back with other codes than it was sent with, but it reads the same. */
  function isOwnChange(part: NamedPart<Form>, stored: Form) {
    const [before, sent] = known
    return sent && !isSame(part.read(before), part.read(sent)) && part.show(sent) === part.show(stored)
  }

  function compare(stored: Form) {
    mend?.(stored, known[0])
    const parts = partsOf(form, stored).filter(part => !isOwnChange(part, stored))
    for (const part of parts) if (part.isLasting && !part.show(stored)) part.take(stored, known[0])
    return sortNews(parts, { form, known, stored })
  }

  function takeOver(news: NamedPart<Form>[], stored: Form) {
    known = [deepCopy(stored)]
    for (const part of news) part.take(form, stored)
  }

  return {
    /** For a form that began with a row of a list: the rest of its record, but for what the user has changed meanwhile. */
    complete: (stored: Form) => takeOver(compare(stored).news, stored),
    async takeNews(step: Step, stored: Form) {
      const { news, clashes } = compare(stored)
      const theirs = clashes.map(part => `${part.label}：${part.show(stored) || '无'}`)
      if (clashes.length)
        await step.confirm({
          title: '提醒',
          msg: ['以下内容已被他人修改为', ...theirs, '是否仍按您填写的内容提交？'].join('\n'),
          confirmButtonText: '仍然提交',
        })
      takeOver(news, stored)
    },
    noteSent: () => void (known = [known[0], deepCopy(form)]),
  }
}

export type SharedForm<Form extends object> = ReturnType<typeof sharedForm<Form>>
