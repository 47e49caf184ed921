import type { queryLatestBusinessLicense } from '../../../src/api/account/account-status'
import type {
  getVerificationStatusByCompanyId,
  queryEnterpriseQualification,
  updateBusinessCertification,
} from '../../../src/api/certification/certification'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { identityCardOf } from '../../identity-cards'

/** The papers that a company has submitted. */
const qualification = area()

qualification.on<typeof queryEnterpriseQualification>(
  'S /enterprise-qualification/new-query-by-company-id',
  ({ user: { company, person }, text }) => {
    if (!person || company?.companyId !== text('companyId')) return fail('无权查看该企业的认证信息')
    const { companyId, companyType, companyName, companyShortName } = company
    const { name, number } = identityCardOf(person)
    const socialCreditCode = `91320583MA000${companyId}`
    return ok({
      companyDTO: { companyId, companyType, companyName, companyShortName, socialCreditCode },
      companyBusinessLicenseDTO: {
        companyBusinessLicenseId: `3${companyId}`,
        licenseName: companyName,
        licenseNo: socialCreditCode,
        licenseStartDate: '2016-05-18',
        licenseValidIsLong: '11',
      },
      orchCompanyQualPsnApplyDTO: [{ id: `4${companyId}`, certBizType: '10', name, idCardNo: number }],
    })
  },
)

qualification.on<typeof updateBusinessCertification>(
  'S /enterprise-qualification/update-business-certification',
  'anybody',
  ({ user: { company }, body }) =>
    'companyId' in body && body.companyId === company?.companyId ? ok() : fail('无权修改该企业的认证信息'),
)

qualification.on<typeof getVerificationStatusByCompanyId>(
  'S /enterprise-qualification/get-verification-status-by-company-id',
  ({ user: { company }, text }) => {
    if (company?.companyId !== text('companyId')) return fail('无权查看该企业的认证信息')
    const { businessLicenseStatus, roadTransportStatus, authorizeStatus, acctOpenApply } = company.status
    const steps = [businessLicenseStatus, roadTransportStatus, authorizeStatus, acctOpenApply]
    return ok({
      companyId: company.companyId,
      carryCooperatorType: company.status.carryCooperatorType,
      businessLicenseVerifyStatus: company.realnameStatus,
      aptitudeStatusList: steps.map((aptitudeStatus = '', index) => ({ orderBy: index + 1, aptitudeStatus })),
    })
  },
)

qualification.on<typeof queryLatestBusinessLicense>(
  'S /enterprise-qualification/query-latest-business-license-by-company-id',
  ({ user: { company }, text }) =>
    company?.companyId === text('companyId')
      ? ok({ aptitudeStatus: company.status.businessLicenseStatus })
      : fail('无权查看该企业的认证信息'),
)

export default qualification
