import { joined } from '@/utils/text'

interface Outcome {
  /** How many vehicles were asked for, and how many positions of each kind were found. */
  total: number
  platform: number
  device: number
  asksPlatform: boolean
  wasPaid: boolean
}

const REFUND = '权益/优惠券将原路退回，请稍后留意账户'

/** What the user is told of a query. A refund is only mentioned when something was paid. */
export function reportOf({ total, platform, device, asksPlatform, wasPaid }: Outcome) {
  const warning = (text: string) => ({ kind: 'warning', text }) as const
  if (!platform && !device) {
    if (!asksPlatform) return warning('无法查询到车辆的设备位置')
    return warning(`无法查询到车辆的平台位置和设备位置${wasPaid ? `，本次${REFUND}。` : ''}`)
  }

  const lacksPlatform = asksPlatform && platform !== total
  if (lacksPlatform || device !== total)
    return warning(
      joined(
        '；',
        asksPlatform ? `查询到 ${platform}/${total} 辆车的平台位置` : '',
        lacksPlatform && wasPaid ? `未查到部分对应的${REFUND}` : '',
        `仅查询到 ${device}/${total} 辆车的设备位置`,
      ),
    )
  const text = `已查询到${asksPlatform ? `${platform}辆车的平台位置；` : ''}${device}辆车的设备位置`
  return { kind: 'success', text } as const
}
