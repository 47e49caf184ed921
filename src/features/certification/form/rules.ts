// What the form must hold of a company's people, field by field, in the order in which the pages show them.
import type { FieldRules } from '@/utils/rules'
import { lengthOf } from '@/utils/text'
import { idCardRules } from '../papers/id-card'
import type { EnterpriseCertificationForm as Form } from './model'

/** Such as "abc" or "123". */
const hasRisingRun = (text: string) =>
  [...text].some((_, at) => [1, 2].every(next => text.charCodeAt(at + next) === text.charCodeAt(at) + next))

/**
 * The order within a field decides which complaint the user reads, so the check for an empty value
 * stands first. A user name is one letter plus 5 to 15 letters or digits, which makes the 6 to 16
 * of its text.
 */
export const administratorRules: FieldRules<Form['administrator']> = {
  adminUsername: [
    [admin => !admin.adminUsername, '请输入管理员账号'],
    [
      admin => !/^[a-z][a-z\d]{5,15}$/i.test(admin.adminUsername),
      '账号需以英文字母开头，包括字母和数字，长度6-16位',
    ],
  ],
  adminPassword: [
    [admin => !admin.adminPassword, '请输入管理员密码'],
    [admin => !/^.{8,16}$/.test(admin.adminPassword), '密码长度需为8-16位'],
    [
      admin => ![/[A-Z]/, /[a-z]/, /\d/].every(kind => kind.test(admin.adminPassword)),
      '密码至少包含大小写字母、数字',
    ],
    [admin => hasRisingRun(admin.adminPassword), '密码不能包含连续字母或数字'],
  ],
  adminConfirmPassword: [
    [admin => !admin.adminConfirmPassword, '请输入确认密码'],
    [admin => admin.adminConfirmPassword !== admin.adminPassword, '2次输入密码不一致，请确认'],
  ],
}

/**
 * Only the wording is given here. The complaint about an age under 18 comes from idCardRules
 * itself.
 */
export const legalPersonRules = idCardRules({
  photos: '请上传身份证照片',
  name: '请输入法定代表人',
  number: '请输入法定代表人身份证号',
  address: '请输入法定代表人详细地址',
})

/**
 * The number is also written out in the complaint below; change both together.
 */
const LONGEST_NAME = 10

/**
 * Takes the whole form although its key is `name`. A length of 10 passes, 11 doesn't.
 */
export const legalPersonOfLicenceRules: FieldRules<Form> = {
  name: [[form => lengthOf(form.legalPerson.name) > LONGEST_NAME, '法定代表人长度不得大于10']],
}

/**
 * Hands over the same four texts as for the legal person, so both cards differ in wording alone.
 */
export const trusteeRules = idCardRules({
  photos: '请上传受托人身份证照片',
  name: '请输入被授权人姓名',
  number: '请输入被授权人身份证号',
  address: '请输入受托人详细地址',
})
