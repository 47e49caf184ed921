import { AgreementDisplayLocation, getShipperContractSign, type Agreement } from '@/api/account/agreements'
import { queryCompanyLabelByType } from '@/api/account/company-settings'
import { platformPar } from '@/api/platform/platform-parameters'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { PlatformCode } from '@/configs/business-enums'
import { loadAgreements } from '@/features/account/agreements/documents'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'
import { isFindCarrier, needsMainBody } from '../model/kinds'

interface AskedAgreements {
  isRequired: boolean
  agreements: Agreement[]
  /** Contracts that are signed once, with the next publishing. */
  unsignedIds: string[]
}

const CARRIERS_NEED_AGREEMENT = '260113'
const EXEMPT_COOPERATORS = ['30', '90']

/** Who signs; undefined for somebody without a company. */
export function currentSigner() {
  const { userModel, companyModel } = useUserStore()
  const userBaseId = asText(userModel?.userBaseId)
  const companyId = asText(companyModel?.companyId)
  return userBaseId && companyId ? { userBaseId, companyId } : undefined
}

/** The contracts signed already. None when that can't be loaded: signing twice does no harm. */
async function signedIds() {
  const signer = currentSigner()
  const record = signer && (await getShipperContractSign(signer).catch(() => undefined))
  return asText(record?.model?.contractId).split(',').map(asText)
}

/** Accepted anew with every shipment. */
async function termsOfTrade(): Promise<AskedAgreements> {
  return { isRequired: true, agreements: await loadAgreements(AgreementDisplayLocation.S03), unsignedIds: [] }
}

/** Signed once. */
async function networkContracts(): Promise<AskedAgreements> {
  const [agreements, signed] = await Promise.all([loadAgreements(AgreementDisplayLocation.S26), signedIds()])
  const unsignedIds = agreements.map(({ id }) => asText(id)).filter(id => !signed.includes(id))
  return { isRequired: unsignedIds.length > 0, agreements, unsignedIds }
}

async function carriersNeedAgreement() {
  const setting = await platformPar({
    platformCode: PlatformCode.ORCH,
    paraCodeList: [CARRIERS_NEED_AGREEMENT],
  })
  if (!isSameCode(setting.model?.[0]?.paraValue, '10')) return false
  const companyId = useUserStore().companyModel?.companyId
  const { model: label } = await queryCompanyLabelByType({ companyId, labelType: '30' })
  return !(
    isSameCode(label?.labelType, '30') && EXEMPT_COOPERATORS.includes(asText(label?.carryCooperatorType))
  )
}

async function termsForCarriers(): Promise<AskedAgreements> {
  return (await carriersNeedAgreement())
    ? termsOfTrade()
    : { isRequired: false, agreements: [], unsignedIds: [] }
}

/** How to find out what this kind of shipment asks the user to agree to. It rejects when that can't be told. */
export function agreementLoaderFor(form: PublishFormData) {
  if (isFindCarrier(form)) return termsForCarriers
  return needsMainBody(form) ? networkContracts : termsOfTrade
}
