import { getDynamicPayMpUrl, post } from '@/service'

interface CodeOrder {
  appId: string
  scene: string
  envVersion: string
  page: string
  width: number
  checkPath: boolean
}

const generateCode = post<CodeOrder, { imageBase64?: string }[]>(
  'public',
  '/weixin/unlimited-qrcode/generate',
  {
    gateway: '',
    urlPrefix: '',
  },
)

/** A code that opens a page of the mini program. The first item holds it as a PNG. */
export const generateUnlimitedQrCode = (order: CodeOrder) =>
  generateCode(order, { baseUrl: getDynamicPayMpUrl() })
