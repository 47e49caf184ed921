import type { FieldRules } from '@/utils/rules'
import { isSameCode } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'

/** Who proves themselves for an e-seal, and how. */
export const blankSignerForm = () => ({
  name: '',
  idNumber: '',
  authType: 'phone' as 'phone' | 'face',
  phone: '',
  smsCode: '',
})

export type SignerForm = ReturnType<typeof blankSignerForm>

export const PHONE_RULES: FieldRules<SignerForm> = {
  phone: [
    [form => !form.phone, '请输入手机号'],
    [form => !VALIDATION_PATTERNS.phone.test(form.phone), '手机号格式不正确'],
  ],
}

/** `role` is what the form calls them. */
export const identityRules = (role: string): FieldRules<SignerForm> => ({
  name: [[form => !form.name, `请输入${role}姓名`]],
  idNumber: [
    [form => !form.idNumber, `请输入${role}身份证号`],
    [form => !VALIDATION_PATTERNS.idNumber.test(form.idNumber), '请输入正确的身份证号'],
  ],
})

/** From the code by which an application remembers it. */
export const authTypeOf = (method: unknown): SignerForm['authType'] =>
  isSameCode(method, 1) ? 'face' : 'phone'
