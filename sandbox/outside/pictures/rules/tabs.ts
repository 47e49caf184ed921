import { disc, icon } from '../icons'
import { colour } from '../look'
import type { Rule } from './rule'

const { brand, grey } = colour

/** Tab bars: grey outlines, the chosen tab full and in the brand's colour. */
export const tabs: Rule[] = [
  ['tabicon/fahuo', icon('send', grey)],
  ['tabicon/afahuo', icon('send-filled', brand)],
  ['tabicon/zhangdan|tabbar_new/carrier|new-shipment/carry', icon('clipboard-list', grey)],
  ['tabicon/adingdan|tabbar_new/carrier-active|new-shipment/acarry', icon('clipboard-list-filled', brand)],
  ['tabicon/yundan|tabbar_new/waybill|new-shipment/away', icon('truck', grey)],
  ['tabicon/ayudnan|tabbar_new/waybill-active|new-shipment/way', icon('truck-filled', brand)],
  ['tabicon/shouhuo', icon('archive', grey)],
  ['tabicon/ashouhuo', icon('archive-filled', brand)],
  ['tabicon/wode|tabbar_new/profile|new-shipment/my', icon('user', grey)],
  ['tabicon/awode|tabbar_new/profile-active|new-shipment/amy', icon('user-filled', brand)],
  ['tabicon/huoyuan', icon('package', grey)],
  ['tabbar_new/home|new-shipment/home', icon('home', grey)],
  ['tabbar_new/home-active|new-shipment/ahome', icon('home-filled', brand)],
  ['tabbar/scan', disc('scan')],
]
