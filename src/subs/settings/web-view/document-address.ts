import { H5SiteType } from '@/configs/h5-sites'
import type { Query } from '@/kit/pages'
import { buildH5Address, getH5BaseUrl } from '@/service'
import { decodeOnce } from '@/utils/routes/decoding'
import { isWebAddress } from '@/utils/routes/web-address'

/** Where a document is seen: at an address of its own, on the page where it is signed, or in the platform's viewer. */
export function documentAddress({ src, signUrl, fileUrl, from, name }: Query) {
  if (src) return buildH5Address(src)
  const title = decodeOnce(name)
  if (signUrl) return buildH5Address(signUrl, { name: title })

  const url = buildH5Address(fileUrl)
  if (!isWebAddress(url)) return url
  const viewer = from === 'waybill' ? 'pdf/pdf.html' : 'pdf/svgPdf.html'
  return buildH5Address(getH5BaseUrl(H5SiteType.PDF_OPEN) + viewer, { url, name: title })
}
