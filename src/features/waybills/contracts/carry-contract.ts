// The contract that a shipper signs with a driver of their own.
import { queryPlatformParameterPage } from '@/api/platform/platform-parameters'
import { queryCarryContracts, queryContractTemplateFile } from '@/api/waybills/waybill-contracts'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'
import { LOADING, type WaybillStep } from '../step'
import { openContract } from './open-contract'

const CLCT_CONTRACT_TEMPLATE_PARA_CODE = '260509285'

/**
 * Takes two requests: the platform parameter holds the template's id, and that id gets the file.
 * Without an id the second request isn't made and the result is undefined.
 */
async function fetchClctContractTemplate() {
  const { model } = await queryPlatformParameterPage({
    currentPage: 1,
    pageLength: 1,
    isCount: true,
    exParameterFlag: 1,
    countTotal: true,
    filterModel: { transactionType: '', paraCode: CLCT_CONTRACT_TEMPLATE_PARA_CODE },
  })
  const templateId = asText(model?.[0]?.paraValue)
  return templateId ? (await queryContractTemplateFile({ templateId })).model : undefined
}

/** Empty where the platform has none, which the user has then been told. */
export async function getClctContractTemplateUrl() {
  // A missing parameter and a template without a file both end as an empty address, so the user
  // gets the same message for either.
  const address = asText((await fetchClctContractTemplate())?.fileUrl)
  if (!address) toast.error('合同模板未配置')
  return address
}

/**
 * Opens the first signed file of the first contract found for the waybill. If there is no
 * contract, or none of its files is there yet, the user gets a toast and no page opens.
 */
export async function viewClctInvoiceContract({ waybill, wait }: WaybillStep) {
  const request = queryCarryContracts({ bizTypeList: ['320'], bizIdList: [waybill.waybillId] })
  const { model } = await wait(request, LOADING)
  const address = asText(model?.[0]?.signedFileList?.[0]?.fileUrl)
  if (!address) toast.error('暂未获取到合同')
  else await openContract(address, '查看合同')
}
