import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { regionText, type Address } from '../address/address'
import { addressPreviewPage, routePreviewPage } from '../pages'
import { normalizePreviewPoint } from './preview-point'

const previewPointOf = (address: Address) =>
  normalizePreviewPoint({ ...address, regionText: regionText(address) })

const open = (page: typeof addressPreviewPage, data: object) =>
  page
    .open({ data: JSON.stringify(data) })
    .catch((failure: unknown) => tellFailure(failure, { otherwise: '跳转失败' }))

/** Shows an address on the map, or tells why it can't. */
export async function openAddressPreview(address: Address) {
  const point = previewPointOf(address)
  if (point) await open(addressPreviewPage, point)
  else toast.error('该地址没有合法的经纬度，无法预览')
}

/** Shows the road between two addresses, or tells why it can't. */
export async function openRoutePreview(from: Address, to: Address) {
  const [load, unload] = [from, to].map(previewPointOf)
  if (load && unload) await open(routePreviewPage, { load, unload })
  else toast.error('该路线没有合法的经纬度，无法预览')
}
