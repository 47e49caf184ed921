// What each part of the form must hold, field by field, in the order in which the pages show them.
import { numberOf } from '@/utils/figures'
import type { FieldRules } from '@/utils/rules'
import { lengthOf } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { idCardRules } from '../identity/rules'
import { normalizeRecognizedText, validityRules } from '../licence-fields'
import { PaySignType, type EnterpriseCertificationForm as Form } from './model'

const licence: FieldRules<Form['licence']> = {
  fileUrl: [[paper => !paper.fileUrl, '请上传营业执照']],
  socialCreditCode: [[paper => !paper.socialCreditCode, '请输入统一社会信用代码']],
  companyShortName: [[paper => !paper.companyShortName, '请输入企业简称']],
  companyName: [
    [paper => !paper.companyName, '请输入企业名称'],
    [paper => paper.companyName.length < 2, '企业名称不能少于2个字符'],
  ],
  validity: validityRules('请选择营业期限', '企业营业执照已过期，请检查后重新提交'),
  registeredCapital: [[paper => numberOf(paper.registeredCapital) === undefined, '请输入注册资本']],
}

/** Such as "abc" or "123". */
const hasRisingRun = (text: string) =>
  [...text].some((_, at) => [1, 2].every(next => text.charCodeAt(at + next) === text.charCodeAt(at) + next))

const administrator: FieldRules<Form['administrator']> = {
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

const legalPerson = idCardRules({
  photos: '请上传身份证照片',
  name: '请输入法定代表人',
  number: '请输入法定代表人身份证号',
  address: '请输入法定代表人详细地址',
})

const LONGEST_NAME = 10

const legalPersonOfLicence: FieldRules<Form> = {
  name: [
    [form => lengthOf(form.legalPerson.name) > LONGEST_NAME, '法定代表人长度不得大于10'],
    [
      form =>
        form.licence.legalPerson &&
        form.legalPerson.name &&
        form.licence.legalPerson !== form.legalPerson.name,
      '法定代表人与实名认证信息不一致',
    ],
  ],
}

const letter: FieldRules<Form['letter']> = { fileUrl: [[paper => !paper.fileUrl, '请上传授权书']] }

const trustee = idCardRules({
  photos: '请上传受托人身份证照片',
  name: '请输入被授权人姓名',
  number: '请输入被授权人身份证号',
  address: '请输入受托人详细地址',
})

const phone: FieldRules<Form['letter']> = {
  authorizedMobile: [
    [paper => !paper.authorizedMobile, '请输入被授权人手机号'],
    [paper => !VALIDATION_PATTERNS.phone.test(paper.authorizedMobile), '手机号格式不正确'],
  ],
  smsVerificationCode: [[paper => !paper.smsVerificationCode, '请输入短信验证码']],
}

const permit: FieldRules<Form['permit']> = {
  fileUrl: [[paper => !paper.ossKey, '请上传道路运输经营许可证']],
  licenseName: [[paper => !paper.licenseName, '请输入企业名称']],
  licenseNo: [[paper => !paper.licenseNo, '请输入道路许可证编号']],
  validity: validityRules('请选择道路有效日期', '道路运输经营许可证已过期，请检查后重新提交'),
}

const permitOfLicence: FieldRules<Form> = {
  licenseName: [
    [
      ({ permit: { licenseName }, licence: { companyName } }) =>
        licenseName && normalizeRecognizedText(licenseName) !== normalizeRecognizedText(companyName),
      '道路运输许可证的企业名称和营业执照的企业名称不一致',
    ],
  ],
}

const account: FieldRules<Form['account']> = {
  licence: [[opening => !opening.licence.ossKey, '请上传开户许可证']],
  confirmation: [
    [
      opening => opening.paySignType === PaySignType.UPLOADED && !opening.confirmation.ossKey,
      '请上传线上支付确认书',
    ],
  ],
  email: [
    [opening => !opening.email, '请输入邮箱'],
    [opening => !VALIDATION_PATTERNS.isEmail.test(opening.email), '邮箱格式不正确'],
  ],
  signature: [
    [
      opening => opening.paySignType === PaySignType.ONLINE && !opening.onlinePaySignUrl,
      '请签署在线支付确认书',
    ],
  ],
}

export const enterpriseCertificationRules = {
  licence,
  administrator,
  legalPerson,
  legalPersonOfLicence,
  letter,
  trustee,
  phone,
  permit,
  permitOfLicence,
  account,
}
