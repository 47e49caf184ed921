/*
 * Fills in the trustee's card and phone number from what the platform knows, and keeps them in
 * line with the person named in the form. A change of name or ID number drops the old person's
 * options and looks up new ones, which may fill an empty phone field. All of it writes to the
 * shared `form`, so what the user has typed is checked for before anything is overwritten.
 */
import { computed, ref, watch } from 'vue'
import { getAuthorizationPhones } from '@/api/certification/authorisation'
import { latest } from '@/async/latest'
import type { Certification } from '@/features/certification/form/certification'
import { trusteeOf } from '@/features/certification/form/model'
import { loadOwnRealName } from '@/features/certification/identity/real-name'
import { useIdCardOwnerCheck } from '@/features/certification/identity/useIdCardOwnerCheck'
import { idCardOfRealName } from '@/features/certification/papers/id-card'
import { SignType } from '@/features/certification/papers/letter'
import { useFieldCheck } from '@/hooks/useFieldCheck'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { HAS_NUMBERS } from './verify-legal-person'

/** What the platform knows of the trustee: the user's own card, as a start, and the person's phone numbers. */
export function useTrustee({ form, mode }: Certification) {
  const { letter, trustee } = form
  const phoneOptions = ref<string[]>([])
  const hasNumbers = ref(false)

  // The record is copied only when ID number and name are both empty. One typed character in
  // either keeps the user's own entry.
  const ownCard = latest(
    loadOwnRealName,
    record => trustee.idCardNo || trustee.name || Object.assign(trustee, idCardOfRealName(record)),
  )
  // A stored letter being updated has its trustee already, so this is for new ones. The card is
  // merely a start, so a failure to load it passes silently.
  watch(
    () => letter.isLegalPersonTrustee,
    isLegalPerson => !isLegalPerson && mode === 'add' && ownCard.run().catch(() => {}),
  )
  useIdCardOwnerCheck(
    () => trusteeOf(form).idCardNo,
    isOwn => (form.creatorIsAuthorizedPerson = isOwn),
  )

  function askForPhones() {
    const { name, idCardNo } = trusteeOf(form)
    // Without a name or a well-formed ID number this yields false and sends no request.
    return (
      Boolean(name) &&
      VALIDATION_PATTERNS.idNumber.test(idCardNo) &&
      getAuthorizationPhones({ name, idCardNo }, { refusalText: '获取授权人手机号列表失败' })
    )
  }

  const person = () => `${trusteeOf(form).name} ${trusteeOf(form).idCardNo}`
  const loadAuthorizationPhones = useFieldCheck(person, askForPhones, ({ model }) => {
    phoneOptions.value = model?.phoneNumberList?.filter(Boolean) ?? []
    hasNumbers.value = model?.addPhoneNumberFlag === HAS_NUMBERS
    // `||=` spares a number that is there already. With an empty field and two numbers on offer,
    // the first is filled in.
    if (hasNumbers.value) letter.authorizedMobile ||= phoneOptions.value[0] ?? ''
  })
  // Looks up the person whom the form names from the beginning.
  void loadAuthorizationPhones()

  // One person's number isn't offered for the next.
  watch(person, () => {
    // Compared before the options are emptied, or no number would match. A number typed by hand
    // isn't among them and stays.
    if (phoneOptions.value.includes(letter.authorizedMobile))
      Object.assign(letter, { authorizedMobile: '', smsVerificationCode: '' })
    phoneOptions.value = []
  })

  // Locked only for an offline letter whose trustee has exactly one known number, and that number
  // is filled in. A second option or a different number unlocks the field.
  const isPhoneLocked = computed(
    () =>
      !letter.isLegalPersonTrustee &&
      letter.signType === SignType.OFFLINE &&
      hasNumbers.value &&
      phoneOptions.value.length === 1 &&
      phoneOptions.value[0] === letter.authorizedMobile,
  )

  /** The user's own tap. A stored letter that loads has the number of the trustee whom it names. */
  function chooseLegalPerson(isLegalPerson: boolean) {
    letter.isLegalPersonTrustee = isLegalPerson
    if (isLegalPerson) void loadAuthorizationPhones()
    else Object.assign(letter, { authorizedMobile: '', smsVerificationCode: '' })
  }

  return { phoneOptions, isPhoneLocked, chooseLegalPerson }
}
