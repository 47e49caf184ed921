import { shipperRequest } from '@/service'

/** Whether the platform's own address serves the freight rates; false while that can't be told. */
export async function getPlatformAPISwitch(): Promise<boolean> {
  try {
    const answer = (await shipperRequest.get({
      url: '/sys-switch/platform/company/config/apiSwitch',
      gateway: '',
      urlPrefix: '',
      hideBusinessErrorToast: true,
    })) as { data?: boolean }
    return answer.data === true
  } catch {
    return false
  }
}
