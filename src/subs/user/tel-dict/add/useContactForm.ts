/*
 * Holds the state behind the contact editor. The page query decides at setup between editing and
 * adding, and that choice drives the right asked for, the call made and the closing message. The
 * form's tags feed takesReports, which gates the default flag; the flag shown is the user's own
 * decision if there is one, otherwise a suggestion. Saving reads the form and the flag at the
 * moment it runs.
 */
import { computed, reactive, ref } from 'vue'
import { createTelDict, queryDefaultTelDict, updateTelDict, type Contact } from '@/api/places/contacts'
import { CONTACT_NAME_COMPLAINT, CONTACT_NAME_PATTERN } from '@/features/places/address/contact-name'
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
import type { FieldRules } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { asText } from '@/utils/text'

/**
 * Names come out in the order of TEL_DICT_TAGS, not in the order ticked, and a tag that the list
 * lacks is dropped.
 */
const namesOf = (tags: number[]) =>
  TEL_DICT_TAGS.filter(({ tag }) => tags.includes(tag)).map(({ name }) => name)

/**
 * The tags array is taken over without a copy, which is why toggleTag builds a new array instead
 * of changing this one.
 */
const formOf = (contact?: Contact): Pick<Contact, 'name' | 'tel' | 'tags'> => ({
  name: asText(contact?.name),
  tel: asText(contact?.tel),
  tags: Array.isArray(contact?.tags) ? contact.tags : [],
})

export const CONTACT_RULES: FieldRules<Pick<Contact, 'name' | 'tel'>> = {
  name: [[({ name }) => !CONTACT_NAME_PATTERN.test(name), CONTACT_NAME_COMPLAINT]],
  tel: [[({ tel }) => !VALIDATION_PATTERNS.phone.test(tel), '请输入正确的手机号码']],
}

/** A new contact, or the one that the page was opened with. */
export function useContactForm() {
  const edited = parseRecord<{ item: Contact }>(contactEditorPage.useQuery().query)?.item
  const leave = useLeave()
  const form = reactive(formOf(edited))

  const takesReports = computed(() => form.tags.includes(TelDictTag.REPORT))
  /** The default stays the default, and a company's first report contact becomes it, unless the user says otherwise. */
  const isSuggested = ref(takesReports.value && edited?.defaultFlag === 1)
  // Undefined means that the user hasn't chosen, which differs from false: with a suggestion of
  // true, false gives false but undefined gives true.
  const decision = ref<boolean>()
  const isDefault = computed({
    get: () => takesReports.value && (decision.value ?? isSuggested.value),
    set: value => (decision.value = value),
  })

  // Without an edited contact the suggestion starts as false, and it stays so until the answer
  // comes or if the query fails. A late answer can't undo a choice, since isDefault reads the
  // decision first.
  if (!edited) {
    queryDefaultTelDict({ coId: ownCompanyId() }).then(
      ({ model }) => (isSuggested.value = !model),
      error => console.error('查询默认报号联系人失败:', error),
    )
  }

  function toggleTag(tag: number) {
    form.tags = form.tags.includes(tag) ? form.tags.filter(other => other !== tag) : [...form.tags, tag]
    // Turning the report tag on or off forgets the choice, so ticking it again starts from the
    // suggestion.
    if (tag === TelDictTag.REPORT) decision.value = undefined
  }

  async function takeFromPhone() {
    const contact = await askPhoneContact()
    // An empty name or number from the phone leaves what was typed in place.
    if (contact?.name) form.name = contact.name
    if (contact?.phone) form.tel = contact.phone
  }

  const save = useCommand({
    needs: PlaceRights.contacts[edited ? 'edit' : 'add'],
    async run(step) {
      if (!form.tags.length) return toast.show('请至少选择一个标签')
      // Without the report tag isDefault is false whatever was decided, so 0 is sent.
      const contact = { ...savedBy(), ...form, defaultFlag: Number(isDefault.value) }
      await step.send(() => (edited ? updateTelDict({ ...contact, id: edited.id }) : createTelDict(contact)))
      if (edited) return leave('编辑成功')
      trackTelDictEvent('cargo_add_contact_number_submit', { tag_name: namesOf(contact.tags).join(',') })
      return leave('添加成功')
    },
  })

  return { form, isEditing: Boolean(edited), takesReports, isDefault, toggleTag, takeFromPhone, save }
}
