import { queryLatestBusinessLicense } from '@/api/account/account-status'
import { CertificationStatus } from '@/configs/business-enums'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { resolveCompanyKind } from '../company-kind'

/** In ms. The user can then try again. */
const PATIENCE = 10_000

function refuse(title: string, duration?: number) {
  toast.show(title, { duration })
  return false
}

/** True for a company whose business licence is approved, and for a personal shipper. Else the user has been told. */
export async function ensureBusinessLicenseApproved(): Promise<boolean> {
  const company = useUserStore().companyModel
  if (company && resolveCompanyKind(company) === 'personal') return true
  if (!company?.companyId) return refuse('未获取到企业信息，请重新登录')

  const answer = await queryLatestBusinessLicense(
    { companyId: company.companyId },
    { refusalText: '查询营业执照失败，请稍后再试', timeout: PATIENCE },
  ).catch(tellFailure)
  if (!answer) return false
  if (isSameCode(answer.model?.aptitudeStatus, CertificationStatus.SUCCESS)) return true
  return refuse('营业执照未认证通过，暂不支持该功能', 3000)
}
