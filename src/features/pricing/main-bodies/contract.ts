// Some main bodies carry goods only for companies that have signed a contract with them, on a web page.
import { queryMainBodyCntrSignStatus } from '@/api/pricing/main-bodies'
import { platformWebViewPage } from '@/features/h5/pages'
import { setClipboard } from '@/kit/abilities/device'
import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'
import { accountRecord } from '@/store/account-record'
import { useGlobalMessageStore, type MessageOptions, type UserCancelled } from '@/store/global-message'
import { ownCompanyId } from '@/store/own-company'
import { asText, truncateText } from '@/utils/text'
import type { MainBody } from './lookup'

const CONTRACT_FLAG = 'BJHV'
const SIGNED = '1'
const NO_LINK = '暂无签约链接'

/** The body whose contract the user has gone to sign, and for which shipment. Another account doesn't find it. */
const pendingSign = accountRecord<{ body: MainBody; traceGoodsId: string }>(
  () => 'MAIN_BODY_CONTRACT_SIGN_PENDING',
)

/** Such a body takes neither instalments nor a deposit for the receipt, either. */
export const isContractSignMainBody = (flagCode: string | undefined) => asText(flagCode) === CONTRACT_FLAG

/** "unknown": the service failed, and the user has been told. */
type SignStatus = { status: 'signed' | 'unknown' } | { status: 'unsigned'; contractUrl: string }

function unknown(reason: string): SignStatus {
  toast.show(reason)
  return { status: 'unknown' }
}

export async function queryMainBodySignStatus(body: MainBody): Promise<SignStatus> {
  if (!isContractSignMainBody(body.subjPlfFlagCode)) return { status: 'signed' }
  const query = { companyId: ownCompanyId(), subjPlfFlagCode: CONTRACT_FLAG, mainBodyId: body.mainId }
  if (!query.companyId || !query.mainBodyId) return unknown('签约状态查询参数缺失')
  try {
    const { model } = await queryMainBodyCntrSignStatus(query, { isSilent: true })
    if (asText(model?.cntrSignStatus) === SIGNED) return { status: 'signed' }
    return { status: 'unsigned', contractUrl: asText(model?.contractUrl) }
  } catch (failure) {
    return unknown(
      isRefusal(failure) ? failure.message || '签约状态查询失败' : '签约状态查询失败，请稍后重试',
    )
  }
}

const ask = (options: MessageOptions) =>
  useGlobalMessageStore()
    .confirm({ ...options, showCloseButton: true })
    .then(
      ({ action }) => action,
      ({ result }: UserCancelled) => result.action,
    )

async function showContractSignDialog(contractUrl: string, body: MainBody, traceGoodsId: string) {
  const action = await ask({
    title: '该网货主体需完成签约后才可发货',
    msg: contractUrl ? `签约链接：\n${truncateText(contractUrl)}` : NO_LINK,
    confirmButtonText: '去签约',
    cancelButtonText: '复制链接',
  })
  if (action !== 'confirm' && action !== 'cancel') return
  if (!contractUrl) return toast.show(NO_LINK)
  if (action === 'cancel') {
    return setClipboard(contractUrl).then(() => toast.show('链接已复制'), console.warn)
  }
  pendingSign.write({ body, traceGoodsId })
  await platformWebViewPage.open({ url: contractUrl, pageType: 40, name: '网货主体签约' })
}

/** Whether goods may go through this body. If not, the user has been offered the contract, or told what failed. */
export async function checkMainBodyContractSigned(body: MainBody, traceGoodsId: string) {
  const answer = await queryMainBodySignStatus(body)
  if (answer.status === 'unsigned') await showContractSignDialog(answer.contractUrl, body, traceGoodsId)
  return answer.status === 'signed'
}

/** For a form that shows again after the user went to sign for it: the body, or null when they say that they haven't. */
export async function confirmPendingContractSign(traceGoodsId: string): Promise<MainBody | null | undefined> {
  const pending = pendingSign.read()
  if (pending?.traceGoodsId !== traceGoodsId) return undefined
  const { body } = pending
  const action = await ask({
    title: '请确认您当前是否已完成签署？',
    confirmButtonText: '已签署',
    cancelButtonText: '未签署',
  })
  // Pushed aside, the question comes again.
  if (action === 'dismiss') return undefined
  if (action !== 'confirm') {
    pendingSign.clear()
    return null
  }

  const answer = await queryMainBodySignStatus(body)
  if (answer.status === 'signed') {
    pendingSign.clear()
    return body
  }
  if (answer.status === 'unsigned') {
    toast.show('检测到未签署成功，请完成签署')
    await showContractSignDialog(answer.contractUrl, body, traceGoodsId)
  }
  return undefined
}
