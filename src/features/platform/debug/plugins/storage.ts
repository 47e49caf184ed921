import { storage } from '@/kit/storage'
import { catchUp } from '@/store/persistence'
import { fromText, type StorageEntry } from '../storage-text'

/** The app takes a change over as if another tab had made it. */
const changed = () => void catchUp()

export const storagePlugin = {
  NAME: 'Storage',
  componentsName: 'StorageInit',
  getData: () => storage.keys().map((key): StorageEntry => ({ key, obj: storage.get(key) })),
  DATA: {
    eliminateAll() {
      storage.keys().forEach(storage.remove)
      changed()
    },
    remove(key: string) {
      storage.remove(key)
      changed()
    },
    /** Writes what was typed under `key` in the place of the entry `before`. Throws, and changes nothing, when it can't. */
    edit({ key, text }: { key: string; text: string }, before: string) {
      // Read anew: the app may have renewed its token while the box was open.
      storage.set(key, fromText(text, { key: before, obj: storage.get(before) }))
      if (key !== before) storage.remove(before)
      changed()
    },
  },
}
