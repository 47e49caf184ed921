/*
 * Loads the recent contacts of the user's own company for one side and keeps the list, the typed
 * text and the selection for a picker. Typing filters the list and drops the selection; choice is
 * then the selected contact, or else the typed text as a name without a phone number. A failed
 * load only sets hasFailed and doesn't reject.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { queryRecentLoadLinker, queryRecentUnloadLinker } from '@/api/places/contacts'
import { latest } from '@/async/latest'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import type { Side } from '../address/address'

/** "Linker" is the platform's word for the contact at a place where goods are loaded or unloaded. */
export interface RecentLinker {
  name: string
  phone: string
}

const QUERIES = { load: queryRecentLoadLinker, unload: queryRecentUnloadLinker }

async function loadRecentLinkers(side: Side): Promise<RecentLinker[]> {
  const companyId = ownCompanyId()
  if (!companyId) return []
  const { model } = await QUERIES[side]({ companyId })
  return (model ?? []).map(entry => ({
    name: asText(entry.linkerName || entry.name),
    phone: asText(entry.phoneNumber || entry.phone),
  }))
}

/** Who was at the company's places lately, searched by name or number. What is typed may also be somebody new. */
export function useRecentLinkers() {
  const all = shallowRef<RecentLinker[]>([])
  const hasFailed = ref(false)
  const text = ref('')
  const keyword = computed(() => text.value.trim())
  const selected = shallowRef<RecentLinker>()
  // Runs in sync, so that a selection made right after a change of the text isn't wiped by a
  // watcher that runs later. Only the trimmed text counts: an added blank at the end keeps the
  // selection.
  watch(keyword, () => (selected.value = undefined), { flush: 'sync' })

  const linkers = computed(() =>
    all.value.filter(({ name, phone }) => name.includes(keyword.value) || phone.includes(keyword.value)),
  )
  const loading = latest(loadRecentLinkers, answer => (all.value = answer))

  async function load(side: Side, current: RecentLinker) {
    all.value = []
    selected.value = undefined
    hasFailed.value = false
    await loading.run(side).catch(error => {
      console.warn('加载联系人列表失败:', error)
      hasFailed.value = true
    })
    // Looks in the filtered list, so a current contact that the typed text excludes isn't
    // selected.
    selected.value = linkers.value.find(({ name, phone }) => name === current.name && phone === current.phone)
  }

  const choice = computed(
    () => selected.value ?? (keyword.value ? { name: keyword.value, phone: '' } : undefined),
  )
  return { text, keyword, linkers, selected, choice, load, isLoading: loading.isRunning, hasFailed }
}
