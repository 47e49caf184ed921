import { parsed, printed, withoutSecrets, withSecrets } from './secrets'

export interface StorageEntry {
  key: string
  obj: unknown
}

const readable = (obj: unknown) => (typeof obj === 'string' ? parsed(obj) : obj)

/** An entry's value as it is shown and edited, without its secrets. A text that holds JSON is laid out as such. */
export const toText = ({ key, obj }: StorageEntry) => printed(withoutSecrets(readable(obj), key))

/** The value that an edited text stands for. The secrets of the entry come back where their masks were left. */
export function fromText(text: string, entry: StorageEntry): unknown {
  // Otherwise a text such as "123" would become a number without anybody's doing.
  if (text === toText(entry)) return entry.obj
  const typed = text.trim()
  const value = parsed(typed)
  const isQuoted = value === typed && /^(["']).*\1$/s.test(typed) && typed.length > 1
  return withSecrets(isQuoted ? typed.slice(1, -1) : value, readable(entry.obj), entry.key)
}
