import { ref, watch } from 'vue'
import { deleteTelDict, pageQueryTelDict, type Contact } from '@/api/places/contacts'
import { requirePermission } from '@/features/account/usePermission'
import { contactChooser, reportContactChooser } from '@/features/places/address/choosers'
import { changedBy } from '@/features/places/contacts/signature'
import { TelDictTag, trackTelDictEvent } from '@/features/places/contacts/tel-dict'
import { usePagedList } from '@/hooks/usePagedList'
import { usePageQuery } from '@/hooks/usePageQuery'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText, isSameCode } from '@/utils/text'

const EDITOR = '/subs/user/tel-dict/add/index'
const MAY = { add: '342912923492734', edit: '342921340082137', remove: '342916895412149' }

const filterFor = (keyword: string) =>
  keyword && (/^\d+$/.test(keyword) ? { tel: keyword } : { name: keyword })

/** The company's contacts: to look after, and for another page to choose from. */
export function useContacts() {
  const query = usePageQuery<'mode' | 'source' | 'tag'>()
  const isChoosing = query.mode === 'select'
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
      const coId = useUserStore().companyModel?.companyId ?? ''
      const filterModel = { coId, tag: String(tag.value), ...filterFor(keyword) }
      const { model, total } = await pageQueryTelDict({
        currentPage,
        pageLength,
        countTotal: true,
        filterModel,
      })
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    keyword = text.trim()
    return list.startOver()
  }
  watch(tag, () => search(typed.value))
  watch(typed, text => !text && keyword && search(''))
  trackTelDictEvent('qhnhz_load_unload_contact_list')

  async function add() {
    trackTelDictEvent('cargo_add_contact_number_click')
    await requirePermission(MAY.add)
    await navigateTo(EDITOR)
  }

  async function edit(item: Contact) {
    trackTelDictEvent('cargo_contact_number_edit')
    await requirePermission(MAY.edit)
    await navigateTo(buildUrlWithQuery(EDITOR, { query: JSON.stringify({ item }) }))
  }

  async function remove({ id }: Contact) {
    trackTelDictEvent('cargo_contact_number_delete')
    await requirePermission(MAY.remove)
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '确定删除该联系人吗？' }))) return
    await deleteTelDict({ id, ...changedBy() })
    toast.success('删除成功')
    await list.refresh()
  }

  const choose = ({ name, tel }: Contact) => answer({ name: asText(name), tel: asText(tel) })

  return { list, tag, typed, isChoosing, search, choose, add, edit, remove }
}
