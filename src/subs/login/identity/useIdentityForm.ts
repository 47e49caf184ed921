import { computed, reactive, ref } from 'vue'
import { checkIdentityConflict, type RealNameRecord } from '@/api/account/real-names'
import type { Recognition } from '@/api/pictures/recognition'
import { RealNameStatus } from '@/configs/business-enums'
import type { CardSide } from '@/features/certification/papers/id-card'
import type { UploadedFile } from '@/features/pictures/upload/useUpload'
import { makePhoneCall } from '@/kit/abilities/device'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useSystemStore } from '@/store/system'
import { firstComplaint } from '@/utils/rules'
import { FIELD_RULES, fieldsOfPhoto, toForm, toSubmission, type CheckedField } from './identity-record'

const { AUDITING, AUTH_SUCCESS, AUTH_EXPIRED } = RealNameStatus
const NUMBER_IS_FINAL: unknown[] = [AUDITING, AUTH_SUCCESS, AUTH_EXPIRED]

const stateOf = (record?: Partial<RealNameRecord> | null, isMainBindData = false) => ({
  record: toForm(record),
  originalData: toForm(record),
  /** Taken from a driver's record, whose person can't be changed. */
  isMainBindData,
  /** The sides whose fields show. */
  shown: { front: Boolean(record), back: Boolean(record) },
  recognised: { front: false, back: false },
  /** The fields that tell what is wrong with them. */
  checked: new Set<CheckedField>(),
})

/** The identity card as it is being entered: from the server, from photos and by hand. */
export function useIdentityForm(useRecruitPersonalToken: boolean) {
  const page = usePage()
  const state = reactive(stateOf())
  const refusedPerson = ref<string>()
  const person = () => `${state.record.realName} ${state.record.idNumber}`

  const editDisabled = computed(() => state.record.realNameStatus === AUDITING)
  const isNameLocked = computed(() => state.isMainBindData && Boolean(state.originalData.realName))
  const isNumberLocked = computed(
    () =>
      (state.isMainBindData || NUMBER_IS_FINAL.includes(state.record.realNameStatus)) &&
      Boolean(state.originalData.idNumber),
  )

  const apply = (...from: Parameters<typeof stateOf>) => void Object.assign(state, stateOf(...from))

  const complaintOf = (field: CheckedField) =>
    state.checked.has(field)
      ? firstComplaint(FIELD_RULES[field], { ...state.record, isRefused: refusedPerson.value === person() })
      : undefined

  function validate(...fields: CheckedField[]) {
    for (const field of fields) state.checked.add(field)
    return !fields.some(complaintOf)
  }

  /** Holds until name or number change. */
  function markRefused() {
    refusedPerson.value = person()
    validate('realName', 'idNumber')
  }

  /** False when the number is no number, or somebody else's. */
  async function checkNumber() {
    if (!validate('idNumber')) return false
    const idCardNumber = state.record.idNumber
    const answer = await checkIdentityConflict({ idCardNumber }, { useRecruitPersonalToken }).catch(
      () => undefined,
    )
    if (!answer?.model?.conflict || idCardNumber !== state.record.idNumber || !page.onTop) return true

    await tellConflict(answer.model.phoneNumber)
    apply()
    return false
  }

  /** False when the photo has brought a number that won't do. */
  async function acceptPhoto(side: CardSide, photo: UploadedFile, recognition?: Recognition) {
    const card = recognition?.idCardOcrDTO ?? undefined
    const fields = fieldsOfPhoto(side, photo, card)
    if (isNumberLocked.value) {
      if (fields.idNumber && fields.idNumber !== state.record.idNumber) toast.show('禁止修改身份证号')
      delete fields.idNumber
    }
    Object.assign(state.record, fields)
    Object.assign(state.originalData, fields)
    state.shown[side] = true
    state.recognised[side] = Boolean(card)

    if (side === 'back') validate('idCardDeadline')
    else if (card?.idCard) {
      validate('realName')
      return checkNumber()
    }
    return true
  }

  return {
    state,
    editDisabled,
    isNameLocked,
    isNumberLocked,
    apply,
    complaintOf,
    validate,
    markRefused,
    checkNumber,
    acceptPhoto,
    submission: () => toSubmission(state.record, state.originalData, state.recognised),
  }
}

export type IdentityForm = ReturnType<typeof useIdentityForm>

async function tellConflict(phoneTail = '') {
  const wantsHelp = await useGlobalMessageStore().isConfirmed({
    title: '提醒',
    msg: `您上传的身份证号已被手机尾号【${phoneTail}】认证，可直接使用该手机号登录。如果有疑问请联系客服`,
    confirmButtonText: '联系客服',
    cancelButtonText: '重新实名',
  })
  if (wantsHelp) makePhoneCall(useSystemStore().customerServicePhone)
}
