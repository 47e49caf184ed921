/*
 * Drives the contact list in two roles, upkeep and choosing, told apart by the page query. The
 * loader reads the tag and the committed keyword at each call, so a change of either has to be
 * followed by a restart of the list, which search does. A chosen contact goes back through one of
 * two choosers, while adding, editing and removing demand their right first.
 */
import { ref, watch } from 'vue'
import { deleteTelDict, pageQueryTelDict, type Contact } from '@/api/places/contacts'
import { contactChooser, reportContactChooser } from '@/features/places/address/choosers'
import { changedBy } from '@/features/places/contacts/signature'
import { TelDictTag, trackTelDictEvent } from '@/features/places/contacts/tel-dict'
import { contactEditorPage, contactsPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { usePagedList } from '@/hooks/usePagedList'
import { ownCompanyId } from '@/store/own-company'
import { demand } from '@/store/rights'
import { asText, isSameCode } from '@/utils/text'

/**
 * Digits alone are looked for as a phone number, anything else as a name: '138' gives { tel: '138'
 * } and '138a' gives { name: '138a' }. An empty keyword spreads into no filter at all.
 */
const filterFor = (keyword: string) =>
  keyword && (/^\d+$/.test(keyword) ? { tel: keyword } : { name: keyword })

/** The company's contacts: to look after, and for another page to choose from. */
export function useContacts() {
  const query = contactsPage.useQuery()
  const isChoosing = query.mode === 'select'
  // The source counts only in choosing mode; it decides which chooser gets the answer and which
  // tag is shown first.
  const isForReports = isChoosing && query.source === 'reportContactPhone'
  const answer = (isForReports ? reportContactChooser : contactChooser).useAnswer()

  const opensWithReports = isForReports || isSameCode(query.tag, TelDictTag.REPORT)
  const tag = ref(opensWithReports ? TelDictTag.REPORT : TelDictTag.LOAD_UNLOAD)
  const typed = ref('')
  /** Further pages belong to what was searched for, whatever has been typed since. */
  let keyword = ''

  const list = usePagedList<Contact>({
    pageSize: 20,
    rowKey: row => row.id,
    async load(currentPage, pageLength) {
      const coId = ownCompanyId()
      const filterModel = { coId, tag: String(tag.value), ...filterFor(keyword) }
      const { model, total } = await pageQueryTelDict({
        currentPage,
        pageLength,
        countTotal: true,
        filterModel,
      })
      // A missing model becomes an empty page, so the list always gets an array.
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    // The keyword has to be set before the restart, because load reads it from here.
    keyword = text.trim()
    return list.startOver()
  }
  // Switching the tag also commits text that was typed but not yet searched for.
  watch(tag, () => search(typed.value))
  // Clearing the box brings back the unfiltered list at once; if no keyword was in force, nothing
  // is reloaded.
  watch(typed, text => !text && keyword && search(''))
  trackTelDictEvent('qhnhz_load_unload_contact_list')

  async function add() {
    trackTelDictEvent('cargo_add_contact_number_click')
    await demand(PlaceRights.contacts.add)
    await contactEditorPage.open({})
  }

  async function edit(item: Contact) {
    trackTelDictEvent('cargo_contact_number_edit')
    await demand(PlaceRights.contacts.edit)
    // The whole row travels as JSON under item, and its presence is what puts the editor into
    // editing mode.
    await contactEditorPage.open({ query: JSON.stringify({ item }) })
  }

  const { run: remove } = useCommand({
    catchUp: list.refresh,
    async run(step, { id }: Contact) {
      trackTelDictEvent('cargo_contact_number_delete')
      await step.demand(PlaceRights.contacts.remove)
      await step.confirm({ title: '提示', msg: '确定删除该联系人吗？' })
      await step.send(() => deleteTelDict({ id, ...changedBy() }))
      await step.done('删除成功')
    },
  })

  // Only the name and number go back, as text, not the whole row.
  const choose = ({ name, tel }: Contact) => answer({ name: asText(name), tel: asText(tel) })

  return { list, tag, typed, isChoosing, search, choose, add, edit, remove }
}
