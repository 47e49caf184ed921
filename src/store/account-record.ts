import { readRecord, storage } from '@/kit/storage'
import { accountKey } from './account-key'
import { useUserStore } from './user'

/**
 * Something stored on the phone that only the account which wrote it can read. What others have stored under the same
 * key waits for them. Without a key nothing is stored.
 */
export function accountRecord<Value>(keyOf: () => string | undefined) {
  function withKey<Result>(use: (key: string) => Result) {
    const key = keyOf()
    return key ? use(key) : undefined
  }

  /** By account. */
  function readAll(key: string): Record<string, Value | undefined> {
    const stored = readRecord<Record<string, Value>>(key) ?? {}
    // Earlier versions kept it for one account only.
    const { owner, value } = stored as { owner?: string; value?: Value }
    return owner ? { [owner]: value } : stored
  }

  return {
    read: () => withKey(key => readAll(key)[accountKey()]),
    write: (value: Value) =>
      void withKey(key => storage.set(key, { ...readAll(key), [accountKey()]: value })),
    clear: () =>
      withKey(key => {
        const { [accountKey()]: _mine, ...others } = readAll(key)
        if (Object.keys(others).length) storage.set(key, others)
        else storage.remove(key)
      }),
  }
}

/** One for each company, under the prefix and the company's id. */
export const companyRecord = <Value>(prefix: string) =>
  accountRecord<Value>(() => {
    const companyId = useUserStore().companyModel?.companyId
    return companyId ? prefix + companyId : undefined
  })
