import { computed, reactive, ref } from 'vue'
import {
  createTelDict,
  pageQueryTelDict,
  queryDefaultTelDict,
  updateTelDict,
  type Contact,
} from '@/api/places/contacts'
import { loadEntry } from '@/features/places/contacts/load-entry'
import { askPhoneContact } from '@/features/places/contacts/phone-contact'
import { savedBy } from '@/features/places/contacts/signature'
import { TEL_DICT_TAGS, TelDictTag, trackTelDictEvent } from '@/features/places/contacts/tel-dict'
import { contactEditorPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { fieldPart, sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { ownCompanyId } from '@/store/own-company'
import { parseRecord } from '@/utils/json'
import { asText, joined } from '@/utils/text'

const search = (filterModel: Parameters<typeof pageQueryTelDict>[0]['filterModel']) =>
  pageQueryTelDict({ currentPage: 1, pageLength: 20, filterModel })

async function findContact({ coId, name, tel, tags }: Omit<Contact, 'id'> & { coId: string }) {
  const { model } = await search({ coId, tel, tag: String(tags[0]) })
  return model?.find(
    stored => stored.tel === tel && stored.name === name && tags.every(tag => stored.tags.includes(tag)),
  )
}

const namesOf = (tags: number[]) =>
  TEL_DICT_TAGS.filter(({ tag }) => tags.includes(tag)).map(({ name }) => name)

type ContactForm = Pick<Contact, 'name' | 'tel' | 'tags'>

const PARTS = [
  fieldPart<ContactForm>('联系人姓名', 'name', { isLasting: true }),
  fieldPart<ContactForm>('手机号', 'tel', { isLasting: true }),
  fieldPart<ContactForm>('标签', 'tags', {
    read: ({ tags }) => [...tags].sort(),
    show: ({ tags }) => joined('、', ...namesOf(tags)),
    isLasting: true,
  }),
]

const formOf = (contact?: Contact): ContactForm => ({
  name: asText(contact?.name),
  tel: asText(contact?.tel),
  tags: Array.isArray(contact?.tags) ? contact.tags : [],
})

/** A new contact, or the one that the page was opened with. */
export function useContactForm() {
  const edited = parseRecord<{ item: Contact }>(contactEditorPage.useQuery().query)?.item
  const leave = useLeave()
  const form = reactive(formOf(edited))
  const shared = sharedForm(form, () => PARTS)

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

  /** All of it is sent, also what others have changed since. */
  async function takeNews(step: Step, { id, name, tel }: Contact) {
    const coId = ownCompanyId()
    const filters = [{ tel }, { name }, { tel: form.tel }].map(known => ({ coId, ...known }))
    const stored = await step.wait(loadEntry(id, search, ...filters))
    if (!stored) return
    await shared.takeNews(step, formOf(stored))
    isSuggested.value = stored.defaultFlag === 1
  }

  const save = useCommand({
    needs: PlaceRights.contacts[edited ? 'edit' : 'add'],
    async run(step) {
      if (edited) await takeNews(step, edited)
      if (!form.tags.length) return toast.show('请至少选择一个标签')
      const contact = { ...savedBy(), ...form, defaultFlag: Number(isDefault.value) }
      if (edited) {
        shared.noteSent()
        await step.send(() => updateTelDict({ ...contact, id: edited.id }), { isRepeatable: true })
        return leave('编辑成功')
      }
      await step.send(() => createTelDict(contact), {
        about: 'contact',
        entered: [form, decision.value],
        find: () => findContact(contact),
      })
      trackTelDictEvent('cargo_add_contact_number_submit', { tag_name: namesOf(contact.tags).join(',') })
      return leave('添加成功')
    },
  })

  return { form, isEditing: Boolean(edited), takesReports, isDefault, toggleTag, takeFromPhone, save }
}
