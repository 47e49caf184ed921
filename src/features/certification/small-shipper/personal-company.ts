import { getPersonalCargoOwnerByIdCardNo } from '@/api/account/personal-shippers'
import type { RealNameRecord } from '@/api/account/real-names'
import {
  queryEnterpriseQualification,
  updateBusinessCertification,
  type EnterpriseQualification,
} from '@/api/certification/certification'
import { stopWith, type Step } from '@/hooks/command/step'
import { DAY, formatDate, normalizeDateText } from '@/utils/dates'
import { reasonOf } from '@/utils/failure'
import { asText } from '@/utils/text'
import { CertBizType } from '../papers/id-card'
import { toLongTermCode } from '../papers/validity'

export const END_OF_LONG_TERM = '2099-12-31'
export const NOT_IN_REGISTER =
  '您上传的证件内识别的姓名和身份证信息未通过公安部备案校验，请核实准确性，如错误可手动修改后再次认证'

const dateOf = (value?: string | number) =>
  typeof value === 'number' ? formatDate(value, DAY) : normalizeDateText(value)

/** Ends the command, in the server's words or else in these. */
const stopFor = (text: string) => (failure?: unknown) => stopWith(reasonOf(failure, text))

/** The company's papers as they are, with the new card as its legal person's. */
function toEnterpriseIdentityUpdate(papers: EnterpriseQualification, form: RealNameRecord) {
  const { companyDTO: company, companyBusinessLicenseDTO: licence } = papers
  const person = papers.orchCompanyQualPsnApplyDTO?.find(
    ({ certBizType }) => asText(certBizType) === CertBizType.LEGAL_PERSON,
  )
  if (!company || !licence || !person?.id) return stopWith('企业认证详情不完整，无法提交变更')

  return {
    companyBusinessLicenseId: licence.companyBusinessLicenseId,
    companyId: company.companyId,
    companyType: company.companyType,
    companyName: company.companyName,
    companyShortName: company.companyShortName,
    socialCreditCode: company.socialCreditCode,
    registeredCapital: 0,
    certificateType: licence.certificateType,
    licenseType: licence.licenseType,
    licenseName: licence.licenseName,
    licenseNo: licence.licenseNo,
    licenseStartDate: dateOf(licence.licenseStartDate),
    licenseEndDate: dateOf(licence.licenseEndDate),
    licenseValidIsLong: licence.licenseValidIsLong,
    businessLicenseCompanyType: company.companyType,
    frontFileUrl: licence.forntFileOssKey || licence.forntFileUrlOsskey || licence.forntFileUrl,
    address: company.addressDetail || licence.addressDetail,
    manageScope: licence.manageScope,
    inviterMobile: company.inviterMobile,
    carryCooperatorType: licence.carryCooperatorType || company.carryCooperatorType,
    legalPerson: form.realName,
    name: form.realName,
    legalPersonIdCard: form.idNumber,
    plfCompanyQualPsnApplyCommand: {
      id: person.id,
      certBizType: person.certBizType,
      name: form.realName,
      idCardNo: form.idNumber,
      detailAddr: form.addrDetail || person.detailAddr,
      idCardFrontOsskey: form.frontImageOssKey || person.idCardFrontOsskey,
      idCardBackOsskey: form.backImageOssKey || person.idCardBackOsskey,
      gender: form.gender || person.gender,
      nation: form.nation || person.nation,
      issueAgency: form.issueAgency || person.issueAgency,
      birthday: dateOf(form.dateOfBirth || form.birthday || person.birthday),
      validStartDate: dateOf(form.idCardStartDate || person.validStartDate),
      validEndDate: form.longTermEffective ? END_OF_LONG_TERM : form.idCardDeadline,
      validIsLong: toLongTermCode({ isLongTerm: Boolean(form.longTermEffective) }),
    },
  }
}

/** A person who ships in their own name is a company too, whose papers hold the same card. */
export interface PersonalCompany {
  userBaseId: string
  /** Brings the papers in line with the card. */
  update: () => Promise<unknown>
}

/** When the company can't be had, the user is told and the command ends. */
export async function findPersonalCompany(
  step: Step,
  companyId: string | undefined,
  form: RealNameRecord,
): Promise<PersonalCompany> {
  if (!companyId) return stopWith('缺少企业标识，无法提交变更')

  const noPapers = stopFor('企业认证详情查询失败')
  const papers = await step.wait(
    queryEnterpriseQualification({ companyId, platformCode: 40 }).catch(noPapers),
  )
  const update = toEnterpriseIdentityUpdate(papers.model ?? noPapers(), form)

  // Asked first, so that no papers are changed when the card belongs to no user.
  const noOwner = stopFor('未获取到个人货主用户标识，请重试')
  const owner = await step.wait(getPersonalCargoOwnerByIdCardNo({ idCardNo: form.idNumber }).catch(noOwner))
  return {
    userBaseId: owner.model?.userBaseId || noOwner(),
    // Without an answer it counts as failed: the card hasn't been submitted, and a second try does no harm.
    update: () => updateBusinessCertification(update).catch(stopFor('更新身份证认证信息失败')),
  }
}
