import { storage } from '@/kit/storage'
import { accountKey } from './account-key'
import { useUserStore } from './user'

/** Something stored on the phone that only the account which wrote it can read. Without a key nothing is stored. */
export function accountRecord<Value>(keyOf: () => string | undefined) {
  function withKey<Result>(use: (key: string) => Result) {
    const key = keyOf()
    return key ? use(key) : undefined
  }

  return {
    read() {
      const stored = withKey(storage.get<{ owner?: string; value?: Value } | null>)
      return stored?.owner === accountKey() ? stored.value : undefined
    },
    write: (value: Value) => void withKey(key => storage.set(key, { owner: accountKey(), value })),
    clear: () => withKey(storage.remove),
  }
}

/** One for each company, under the prefix and the company's id. */
export const companyRecord = <Value>(prefix: string) =>
  accountRecord<Value>(() => {
    const companyId = useUserStore().companyModel?.companyId
    return companyId ? prefix + companyId : undefined
  })
