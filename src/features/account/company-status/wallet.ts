import type { LatestStatus } from '@/api/account/account-status'
import { WalletOpenStatus } from '@/configs/business-enums'

export interface WalletProblem {
  title: string
  /** Empty when there is nothing particular to say. */
  msg: string
  confirmButtonText: string
  /** What the user can do now: sign the agreement, open the wallet at the cashier, or wait. */
  next: { sign: string } | 'open' | 'wait'
}

const { UNCERTIFIED, UNACCOUNT, ACCOUNT_OPENING, ACCOUNT_SUCCESS, ACCOUNT_FAILED } = WalletOpenStatus

/** Why the wallet can't be used yet; undefined when it can. */
export function describeWallet(status: LatestStatus): WalletProblem | undefined {
  const problem = { title: '钱包开通状态', msg: '', confirmButtonText: '确认', next: 'open' } as const
  switch (status.latestOpenStatus) {
    case ACCOUNT_SUCCESS:
      return undefined
    case UNCERTIFIED:
    case UNACCOUNT:
      return { ...problem, msg: '请先完成企业开户' }
    case ACCOUNT_OPENING:
      return status.signUrl && status.signUrl !== '0'
        ? {
            title: '提醒',
            msg: '钱包开户中，开立钱包需要贵司联系人签署电子协议，若确认未收到协议签署短信，可点击直接在线签署',
            confirmButtonText: '确定签署',
            next: { sign: status.signUrl },
          }
        : { ...problem, msg: '银行开户中，请您等待开户结果', next: 'wait' }
    case ACCOUNT_FAILED:
      return { ...problem, msg: `钱包开户失败:${status.errorMsg ?? ''}` }
    default:
      return problem
  }
}
