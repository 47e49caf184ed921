import { once } from '@/async/once'
import { toast } from '@/kit/toast'

/** About a waybill, or without one about a goods source. */
export type DriverCall = {
  driverMobile?: string
  /** In place of the usual codes, like the next: the assistant names its own. */
  bizType?: string
  bindType?: string
} & ({ waybillId: string; goodsId?: string } | { waybillId?: undefined; goodsId: string })

/**
 * Calls a driver through a privacy number, with all that has to be asked on the way; a page hosts nothing for it. It
 * tells the user of every failure itself. Its code comes with the first call.
 */
export const callDriver = once(async (call: DriverCall) => {
  try {
    const { placeCall } = await import('./place-call')
    await placeCall(call)
  } catch (error) {
    console.error('获取虚拟号失败:', error)
    toast.show('拨打失败')
  }
}).run
