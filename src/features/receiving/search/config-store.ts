import { defineStore } from 'pinia'
import { shallowReactive, watch } from 'vue'
import {
  isValidSearchFormFile,
  querySearchFormConfig,
  uploadSearchFormConfig,
  type SearchFormConfigFile,
  type SearchFormFieldSetting,
  type SearchFormOwner,
} from '@/api/receiving/search-form-config'
import { readRecord, storage } from '@/kit/storage'
import { useEnvStore } from '@/store/env'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

interface CacheEntry {
  /** Null: the server has none. */
  file: SearchFormConfigFile | null
  lastSyncTime: number
}

/** One user's form, and where the phone keeps it. */
interface Form extends SearchFormOwner {
  key: string
  /** Holds a file that is in effect here, but hasn't reached the server. */
  pendingKey: string
}

const VERSION = 1
const FRESH_FOR = 15 * 60_000

const isUsable = (file: unknown): file is SearchFormConfigFile =>
  isValidSearchFormFile(file) && file.version === VERSION

function formOf(formKey: string): Form {
  const userId = asText(useUserStore().userModel?.loginId)
  const key = `search-form-config-${userId}-${formKey}`
  return { userId, formKey, key, pendingKey: `search-form-pending:${key}` }
}

/** How the user has arranged each search form: known from the phone at once, and kept in step with the server. */
export const useSearchFormConfigStore = defineStore('search-form-config', () => {
  const entries = shallowReactive(new Map<string, CacheEntry>())
  const syncs = new Map<string, Promise<void>>()
  let uploads: Promise<unknown> = Promise.resolve()

  const token = useTokenStore()
  watch(
    () => token.isLogin,
    () => entries.clear(),
  )

  function keep({ key }: Form, file: CacheEntry['file']) {
    entries.set(key, { file, lastSyncTime: Date.now() })
    storage.set(key, entries.get(key))
  }

  function restore({ key }: Form) {
    const file = readRecord<CacheEntry>(key)?.file
    if (file === null || isUsable(file)) entries.set(key, { file, lastSyncTime: 0 })
    else storage.remove(key)
  }

  /** One after the other, so that an older file never lands on a newer one. */
  function upload(form: Form, file: SearchFormConfigFile) {
    const done = uploads.then(async () => {
      await uploadSearchFormConfig(form, file)
      if (readRecord<SearchFormConfigFile>(form.pendingKey)?.modifyTime === file.modifyTime)
        storage.remove(form.pendingKey)
    })
    uploads = done.catch(() => {})
    return done
  }

  async function sync(form: Form) {
    const before = entries.get(form.key)
    const remote = await querySearchFormConfig(form, useEnvStore().currentEnv)
    // Saved meanwhile: the answer is older than that.
    if (entries.get(form.key) !== before) return

    const pending = readRecord(form.pendingKey)
    if (isUsable(pending) && pending.modifyTime > (remote?.modifyTime ?? 0)) {
      keep(form, pending)
      upload(form, pending).catch(error => console.warn('[搜索表单配置] 待同步配置重试保存失败:', error))
    } else {
      storage.remove(form.pendingKey)
      keep(form, remote)
    }
  }

  /** Empty for a form that the user has left as it was, and until it is loaded. */
  const getConfig = (formKey: string) => entries.get(formOf(formKey).key)?.file?.fields ?? []

  /** Never fails, and waits for the server only where the phone has no copy. */
  async function loadConfig(formKey: string) {
    const form = formOf(formKey)
    const { key } = form
    if (!entries.has(key)) restore(form)
    const known = entries.get(key)

    if (Date.now() - (known?.lastSyncTime ?? 0) >= FRESH_FOR && !syncs.has(key)) {
      const failure = known ? '后台刷新失败，继续使用缓存' : '查询接口失败，降级本地缓存'
      syncs.set(
        key,
        sync(form)
          .catch(error => console.warn(`[搜索表单配置] ${failure}:`, error))
          .finally(() => syncs.delete(key)),
      )
    }
    if (!known) await syncs.get(key)
    return getConfig(formKey)
  }

  /** In effect at once. Rejects when the upload fails, which the next comparison with the server makes up for. */
  async function saveConfig(formKey: string, fields: SearchFormFieldSetting[]) {
    const form = formOf(formKey)
    const file = { fields, modifyTime: Date.now(), version: VERSION }
    keep(form, file)
    storage.set(form.pendingKey, file)
    await upload(form, file)
  }

  return { getConfig, loadConfig, saveConfig }
})
