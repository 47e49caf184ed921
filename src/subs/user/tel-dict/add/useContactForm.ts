import { computed, reactive, ref } from 'vue'
import {
  createTelDict,
  pageQueryTelDict,
  queryDefaultTelDict,
  updateTelDict,
  type Contact,
} from '@/api/places/contacts'
import { askPhoneContact } from '@/features/places/contacts/phone-contact'
import { savedBy } from '@/features/places/contacts/signature'
import { TEL_DICT_TAGS, TelDictTag, trackTelDictEvent } from '@/features/places/contacts/tel-dict'
import { contactEditorPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { ownCompanyId } from '@/store/own-company'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'

async function findContact({ coId, name, tel, tags }: Omit<Contact, 'id'> & { coId: string }) {
  const filterModel = { coId, tel, tag: String(tags[0]) }
  const { model } = await pageQueryTelDict({ currentPage: 1, pageLength: 20, filterModel })
  return model?.find(
    stored => stored.tel === tel && stored.name === name && tags.every(tag => stored.tags.includes(tag)),
  )
}

/** A new contact, or the one that the page was opened with. */
export function useContactForm() {
  const edited = parseRecord<{ item: Contact }>(contactEditorPage.useQuery().query)?.item
  const leave = useLeave()
  const form = reactive({
    name: asText(edited?.name),
    tel: asText(edited?.tel),
    tags: Array.isArray(edited?.tags) ? edited.tags : [],
  })

  const takesReports = computed(() => form.tags.includes(TelDictTag.REPORT))
  /** The default stays the default, and a company's first report contact becomes it, unless the user says otherwise. */
  const isSuggested = ref(takesReports.value && edited?.defaultFlag === 1)
  const decision = ref<boolean>()
  const isDefault = computed({
    get: () => takesReports.value && (decision.value ?? isSuggested.value),
    set: value => (decision.value = value),
  })

  if (!edited) {
    queryDefaultTelDict({ coId: ownCompanyId() }).then(
      ({ model }) => (isSuggested.value = !model),
      error => console.error('查询默认报号联系人失败:', error),
    )
  }

  function toggleTag(tag: number) {
    form.tags = form.tags.includes(tag) ? form.tags.filter(other => other !== tag) : [...form.tags, tag]
    if (tag === TelDictTag.REPORT) decision.value = undefined
  }

  async function takeFromPhone() {
    const contact = await askPhoneContact()
    if (contact?.name) form.name = contact.name
    if (contact?.phone) form.tel = contact.phone
  }

  const save = useCommand({
    needs: PlaceRights.contacts[edited ? 'edit' : 'add'],
    async run(step) {
      if (!form.tags.length) return toast.show('请至少选择一个标签')
      const contact = { ...savedBy(), ...form, defaultFlag: Number(isDefault.value) }
      if (edited) {
        await step.send(() => updateTelDict({ ...contact, id: edited.id }), { isRepeatable: true })
        return leave('编辑成功')
      }
      await step.send(() => createTelDict(contact), {
        about: 'contact',
        entered: [form, decision.value],
        find: () => findContact(contact),
      })
      const names = TEL_DICT_TAGS.filter(({ tag }) => contact.tags.includes(tag)).map(({ name }) => name)
      trackTelDictEvent('cargo_add_contact_number_submit', { tag_name: names.join(',') })
      return leave('添加成功')
    },
  })

  return { form, isEditing: Boolean(edited), takesReports, isDefault, toggleTag, takeFromPhone, save }
}
