/*
 * Looks up what is already known of a small shipper before the form is shown: whether the user
 * ships under their own name, and what licence their company handed in. Both lookups catch their
 * own failures, so a caller that awaits them together can go on without the answer.
 */
import { getPersonalCargoOwnerByIdCardNo } from '@/api/account/personal-shippers'
import { queryEnterpriseQualification } from '@/api/certification/certification'
import { CompanyType } from '@/configs/business-enums'
import type { EnterpriseCertificationForm } from '@/features/certification/form/model'
import { loadOwnRealName } from '@/features/certification/identity/real-name'
import { licenceOfStored } from '@/features/certification/papers/licence'
import { tellFailure } from '@/service'
import { useUserStore } from '@/store/user'

/** Whether the user ships in their own name already. Not knowing counts as no. */
export async function hasPersonalCargoOwner() {
  try {
    // With no real name or a blank number the result is false, and no request for a cargo owner is
    // made.
    const idCardNo = (await loadOwnRealName())?.idNumber?.trim()
    return Boolean(idCardNo && (await getPersonalCargoOwnerByIdCardNo({ idCardNo })).model)
  } catch (error) {
    console.error('获取创建人实名信息失败', error)
    return false
  }
}

/** A small shipper of the old edition has handed in their licence before. */
export async function prefillExistingSmeBusinessLicense(form: EnterpriseCertificationForm) {
  const { companyId, companyType } = useUserStore().companyModel ?? {}
  if (!companyId || companyType !== CompanyType.SMALL_SHIPPER) return
  try {
    const { model } = await queryEnterpriseQualification({ companyId, platformCode: 40 })
    if (!model?.companyBusinessLicenseDTO) return
    // The stored licence is written into the existing licence object, over what its fields held.
    Object.assign(form.licence, licenceOfStored(model))
    form.legalPerson.name = model.companyBusinessLicenseDTO.name || form.licence.legalPerson
  } catch (failure) {
    tellFailure(failure, { otherwise: '营业执照信息查询失败' })
  }
}
