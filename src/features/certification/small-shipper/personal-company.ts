/*
 * Brings the papers of a one-person company in line with a new identity card. It reads the current
 * papers, builds a full update in which the legal person's details come from the card, looks up
 * which user the card's number belongs to, and then writes. The user id goes back to the caller,
 * which needs it for the real-name review.
 */
import { getPersonalCargoOwnerByIdCardNo } from '@/api/account/personal-shippers'
import type { RealNameRecord } from '@/api/account/real-names'
import {
  queryEnterpriseQualification,
  updateBusinessCertification,
  type EnterpriseQualification,
} from '@/api/certification/certification'
import { stopWith, type Step } from '@/hooks/command/step'
import { DAY, formatDate, normalizeDateText } from '@/utils/dates'
import { asText } from '@/utils/text'
import { CertBizType } from '../papers/id-card'
import { toLongTermCode } from '../papers/validity'

export const END_OF_LONG_TERM = '2099-12-31'
export const NOT_IN_REGISTER =
  '您上传的证件内识别的姓名和身份证信息未通过公安部备案校验，请核实准确性，如错误可手动修改后再次认证'

/**
 * Numbers are taken as timestamps and formatted as a day; text, or nothing at all, goes through
 * the normaliser instead.
 */
const dateOf = (value?: string | number) =>
  typeof value === 'number' ? formatDate(value, DAY) : normalizeDateText(value)

/** The company's papers as they are, with the new card as its legal person's. */
function toEnterpriseIdentityUpdate(papers: EnterpriseQualification, form: RealNameRecord) {
  const { companyDTO: company, companyBusinessLicenseDTO: licence } = papers
  // The list may hold applications of other kinds, and the code is turned into text first so that
  // a number and a string compare alike.
  const person = papers.orchCompanyQualPsnApplyDTO?.find(
    ({ certBizType }) => asText(certBizType) === CertBizType.LEGAL_PERSON,
  )
  // The update names the existing records by their ids, so without the company, its licence and
  // the legal person's record there is nothing to build on.
  if (!company || !licence || !person?.id) return stopWith('企业认证详情不完整，无法提交变更')

  // Licence and company values are sent back as stored. For the person, a blank nation, gender,
  // address or picture on the card falls back to the stored one, but name, number and validity
  // come from the card alone, so an old last day can't survive beside a new card. A long-term card
  // gives 2099-12-31 with code 11, another one its own deadline with code 21.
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

/**
 * A person who ships in their own name is a company too: its papers are brought in line with the new card. Gives whose
 * user the card is.
 */
export async function updatePersonalCompany(step: Step, companyId: string | undefined, card: RealNameRecord) {
  if (!companyId) return stopWith('缺少企业标识，无法提交变更')

  const noPapers = '企业认证详情查询失败'
  const { model: papers } = await step.wait(
    queryEnterpriseQualification({ companyId, platformCode: 40 }, { refusalText: noPapers }),
  )
  const update = toEnterpriseIdentityUpdate(papers ?? stopWith(noPapers), card)

  // Asked first, so that no papers are changed when the card belongs to no user.
  const noOwner = '未获取到个人货主用户标识，请重试'
  // Searches by the number on the new card, not by the one in the stored papers.
  const { model: owner } = await step.wait(
    getPersonalCargoOwnerByIdCardNo({ idCardNo: card.idNumber }, { refusalText: noOwner }),
  )
  const userBaseId = owner?.userBaseId || stopWith(noOwner)
  // The one write here, reached after the papers proved complete and the owner was found.
  await updateBusinessCertification(update, { refusalText: '更新身份证认证信息失败' })
  return userBaseId
}
