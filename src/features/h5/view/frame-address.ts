import { H5SiteType } from '@/configs/h5-sites'
import { buildH5Address, getH5BaseUrl, isTrustedH5Address } from '@/service'
import { withoutLogin } from '@/utils/routes/web-address'

const PDF_FILE = /^[^?#]*\.pdf([?#]|$)/i

/**
 * What a frame loads for an address. A browser shows a PDF only in a frame that may replace the app, and anything can
 * be named ".pdf", so the platform's viewer draws it. The viewer's host doesn't hear who is logged in.
 */
export function frameAddress(address: string) {
  if (!PDF_FILE.test(address)) return address
  const url = isTrustedH5Address(address) ? withoutLogin(address) : address
  return buildH5Address(`${getH5BaseUrl(H5SiteType.PDF_OPEN)}pdf/pdf.html`, { url })
}
