import { get } from '@/service'
import { answersInData } from '@/service/data-answers'

export const queryPlatformSwitch = answersInData(
  get<undefined, boolean>('shipper', '/sys-switch/platform/company/config/apiSwitch', {
    gateway: '',
    urlPrefix: '',
  }),
)

/** Whether the platform's own address serves the freight rates; false while that can't be told. */
export async function getPlatformAPISwitch(): Promise<boolean> {
  try {
    return (await queryPlatformSwitch()).model === true
  } catch {
    return false
  }
}
