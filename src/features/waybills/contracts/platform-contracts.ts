// The two contracts that the platform has signed for a waybill.
import {
  downloadContractDoc,
  findSignFlowByBizId,
  resignContract,
  type ContractQuery,
} from '@/api/waybills/waybill-contracts'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText, isSameCode } from '@/utils/text'
import { isSpecialInvoiceWaybill } from '../model/kinds'
import { explainRefusal } from '../refusals'
import { LOADING, PROCESSING, type ActedWaybill, type WaybillStep } from '../step'
import { openContract } from './open-contract'

/**
 * `typeModel` both goes into the query and picks the matching flow out of the answer; `name` fills
 * the messages and titles the opened document.
 */
const CONTRACTS = {
  carriageContract: { typeModel: '210', name: '承运合同' },
  freightContract: { typeModel: '220', name: '托运合同' },
}
export type PlatformContract = keyof typeof CONTRACTS

const SIGNED = '200'
const TO_BE_SIGNED_ANEW = ['100', '300']
const CANT_VIEW = '查看合同失败'

export function viewCarriageContract(step: WaybillStep) {
  step.track('cargo_btn_view_carrier_contract')
  return viewContract(step, 'carriageContract')
}

export function viewFreightContract(step: WaybillStep) {
  step.track('cargo_btn_view_consign_contract')
  return viewContract(step, 'freightContract')
}

/**
 * Looks up the signing flow first and the document second, since the download needs the flow's id.
 * Each way out before the last line tells the user why nothing opens, or offers to sign anew.
 */
export async function viewContract(step: Step & { waybill: ActedWaybill }, contract: PlatformContract) {
  const { waybill, wait } = step
  const { typeModel, name } = CONTRACTS[contract]
  // `signAnew` sends this same query again, so the contract signed anew is the one that was looked
  // up.
  const query = { bizId: waybill.waybillId, type: isSpecialInvoiceWaybill(waybill) ? '20' : '70', typeModel }
  // A failed request becomes undefined and ends with a toast, while an answer without a matching
  // flow goes on to the notice that there is no contract.
  const flows = await wait(
    findSignFlowByBizId(query).catch(() => undefined),
    LOADING,
  )
  if (!flows) return toast.show(`获取${name}信息失败，请稍后重试`)

  const flow = flows.model?.find(one => isSameCode(one.typeModel, typeModel))
  const status = asText(flow?.flowStatus)
  // This must come before the check against `SIGNED`: "100" and "300" differ from "200" too, and
  // would otherwise be reported as expired.
  if (TO_BE_SIGNED_ANEW.includes(status)) return signAnew(step, query)
  if (flow && status !== SIGNED) return toast.show(`您的${name}已失效`)
  const flowId = flow?.id || flow?.signFlowId
  if (!flowId)
    return useGlobalMessageStore().notify({
      title: CANT_VIEW,
      msg: '当前运单无合同，无法查看',
      confirmButtonText: '我知道了',
    })

  const answer = await wait(
    downloadContractDoc(flowId).catch(() => undefined),
    LOADING,
  )
  if (!answer) return toast.show('查看合同失败，请稍后重试')
  // `model` may be one file or a list; `flat` evens that out and the first file counts. Without a
  // model, `file` is undefined and the address check below ends the run.
  const [file] = [answer.model].flat()
  const address = file?.contractUrl || file?.fileUrl
  if (!address) return toast.show('未获取到合同下载地址')
  await openContract(address, name)
}

async function signAnew({ confirm, send, done }: Step, query: ContractQuery) {
  // The answers to the two questions are not read here, so only a rejection from `confirm` keeps
  // `send` from running.
  await confirm({ title: CANT_VIEW, msg: '请您再次点击重签合同，重新查看', confirmButtonText: '重签合同' })
  await confirm({ title: '提示', msg: '是否重新发起合同签署?' })
  await send(() => resignContract(query).catch(explainRefusal('重签合同失败，请稍后重试')), PROCESSING)
  await done('已发起重新签署')
}
