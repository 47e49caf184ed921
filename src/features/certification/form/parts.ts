// What is changed as a whole in a company's papers, by the words of their forms. The platform guards the letter itself.
import { partsOfForm } from '@/hooks/command/shared-form'
import { PaySignType } from '../papers/account'
import { blankIdCard } from '../papers/id-card'
import type { Validity } from '../papers/validity'
import type { EnterpriseCertificationForm } from './model'

type Form = EnterpriseCertificationForm

// Addresses of one picture differ from answer to answer.
const part = partsOfForm<Form>(
  'fileUrl',
  'idCardFrontUrl',
  'idCardBackUrl',
  'onlinePaySignUrl',
  'adminConfirmPassword',
)
const licenceOf = ({ licence }: Form) => licence
const permitOf = ({ permit }: Form) => permit
const accountOf = ({ account }: Form) => account

const keysOf = <Whole extends object>(whole: Whole) => Object.keys(whole) as (keyof Whole)[]
const validityText = ({ isLongTerm, validEndDate }: Validity) => (isLongTerm ? '长期' : validEndDate)
const pictureText = ({ ossKey }: { ossKey: string }) => ossKey && '新照片'

// prettier-ignore
export const PARTS = [
  part('营业执照', licenceOf, pictureText, 'ossKey', 'fileUrl', 'legalPerson', 'foundDate', 'licenseStartDate', 'address', 'manageScope'),
  part('企业简称', licenceOf, ({ companyShortName }) => companyShortName, 'companyShortName'),
  part('企业名称', licenceOf, ({ companyName }) => companyName, 'companyName'),
  part('营业期限', licenceOf, validityText, 'validEndDate', 'isLongTerm'),
  part('注册资本', licenceOf, ({ registeredCapital }) => registeredCapital && `${registeredCapital}万元`, 'registeredCapital'),
  part('邀请码', licenceOf, ({ inviterMobile }) => inviterMobile, 'inviterMobile'),
  part('法定代表人', ({ legalPerson }) => legalPerson, ({ name }) => name, ...keysOf(blankIdCard())),
  part('管理员账号', ({ administrator }) => administrator, ({ adminUsername }) => adminUsername, 'adminUsername', 'adminPassword', 'adminConfirmPassword'),
  part('道路运输经营许可证', permitOf, pictureText, 'ossKey', 'fileUrl', 'licenseDepartmentGov', 'licenseFirstTime', 'manageScope', 'addressDetail', 'businessNature'),
  part('许可证的企业名称', permitOf, ({ licenseName }) => licenseName, 'licenseName'),
  part('许可证号', permitOf, ({ licenseNo }) => licenseNo, 'licenseNo'),
  part('许可证的有效日期', permitOf, validityText, 'validEndDate', 'isLongTerm'),
  part('开户许可证', accountOf, ({ licence }) => pictureText(licence), 'licence'),
  part('线上支付确认书', accountOf, ({ paySignType }) => PaySignType.wordOf(paySignType), 'paySignType', 'confirmation', 'onlinePaySignUrl'),
  part('邮箱', accountOf, ({ email }) => email, 'email'),
]
