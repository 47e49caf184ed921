import { latest } from '@/async/latest'
import { newAddress } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import { locateCurrentPlace } from '@/features/places/lookup/current-place'
import { usePage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isSideEmpty } from './sides'

const UNAVAILABLE = {
  title: '定位失败',
  msg: '无法获取位置信息，请检查：\n1. 定位权限是否已开启\n2. 系统定位服务是否开启\n3. 是否在信号良好的地方',
  confirmButtonText: '知道了',
}

/** Goods are mostly loaded where the phone is. Nothing waits for this: the phone may ask its user first. */
export function usePositionFill({ form, suggest }: Pick<ShipmentForm, 'form' | 'suggest'>) {
  const page = usePage()
  const isEmpty = () => isSideEmpty(form.shippingInfo, 'load')
  // Not while another page is open: the user may be choosing this place there, and the two would mix.
  const isWanted = () => page.onTop && isEmpty()

  const position = latest(locateCurrentPlace, place => {
    if (place && isWanted()) suggest({ shippingInfo: spellAddress('load', newAddress(place)) })
  })

  if (!isEmpty()) return
  position.run().catch(error => {
    console.warn('定位失败详情:', error)
    if (String(error).includes('position unavailable') && isWanted())
      useGlobalMessageStore().notify(UNAVAILABLE)
  })
}
