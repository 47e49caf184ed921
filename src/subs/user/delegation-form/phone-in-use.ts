/*
 * Turns one particular refusal into a value and lets the user deal with it. `findPhoneInUse`
 * resolves to undefined when the check passes and to the refusal when the number is taken; other
 * failures still reject, so callers needn't sort them. `tellPhoneInUse` then offers another number
 * or a call.
 */
import { PHONE_IN_USE } from '@/api/certification/authorisation'
import type { EnterpriseCertificationForm } from '@/features/certification/form/model'
import { makePhoneCall } from '@/kit/abilities/device'
import { isRefusal, type ServiceFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { useSystemStore } from '@/store/system'

/** Of a check of the phone number: the refusal that says somebody else has it, if there is one. */
export const findPhoneInUse = (check: Promise<unknown>) =>
  check.then(
    () => undefined,
    (failure: unknown) => (isRefusal(failure, PHONE_IN_USE) ? failure : Promise.reject(failure)),
  )

export async function tellPhoneInUse({ message }: ServiceFailure, { letter }: EnterpriseCertificationForm) {
  const { customerServicePhone } = useSystemStore()
  const answer = await useGlobalMessageStore().choose({
    title: '该手机号已被占用',
    msg: `${message}您可以通过以下方式处理\n1.更换其他手机号\n2.联系客服：${customerServicePhone}帮您处理`,
    cancelButtonText: '联系客服',
    confirmButtonText: '更换手机号',
  })
  // The code goes with the number it was entered for. Cancelling leaves the form as it is.
  if (answer === 'confirm') Object.assign(letter, { authorizedMobile: '', smsVerificationCode: '' })
  if (answer === 'cancel') makePhoneCall(customerServicePhone)
}
