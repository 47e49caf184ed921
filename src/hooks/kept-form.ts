import { watch } from 'vue'
import { debounced } from '@/async/debounced'
import { onHide, onUnload } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { accountRecord } from '@/store/account-record'
import { deepCopy } from '@/utils/records'

const A_DAY = 24 * 3600_000

/**
 * A form that waits for its user when their session ends, or when the phone throws the page away: for a day, until the
 * page is opened again for the same thing. Who leaves the page on purpose has done with it.
 */
export function keptForm<Form extends object>(name: string, about: string) {
  const record = accountRecord<Record<string, { since: number; form: Form }>>(() => `kept-${name}`)
  const readFresh = () =>
    Object.fromEntries(
      Object.entries(record.read() ?? {}).filter(([, { since }]) => Date.now() - since < A_DAY),
    )

  return {
    read: () => readFresh()[about]?.form,
    /** Call it while the page is set up. */
    keep(form: Form) {
      const owner = accountKey()
      const save = () =>
        accountKey() === owner &&
        record.write({ ...readFresh(), [about]: { since: Date.now(), form: deepCopy(form) } })
      const saveSoon = debounced(save)
      watch(form, saveSoon)
      onHide(save)
      onUnload(() => {
        saveSoon.cancel()
        if (accountKey() !== owner) return
        const { [about]: _mine, ...others } = readFresh()
        record.write(others)
      })
    },
  }
}
