import type { PartRows } from '@/hooks/command/shared-form'
import { joined } from '@/utils/text'
import { regionText, type Address } from './address'

/** What is changed as a whole in a stored address, by the words of its form; `side` tells the ends of a line apart. */
export const addressRows = (side = ''): PartRows<Address> => ({
  detail: [`${side}地址`, address => regionText(address) + address.detail, { isLasting: true }],
  id: 'detail',
  province: 'detail',
  provinceName: 'detail',
  city: 'detail',
  cityName: 'detail',
  area: 'detail',
  areaName: 'detail',
  street: 'detail',
  streetName: 'detail',
  longitude: 'detail',
  latitude: 'detail',
  shortName: [`${side}地址简称`, ({ shortName }) => shortName, { isLasting: true }],
  unitId: [`${side}单位名称`, ({ unitName }) => unitName],
  unitName: 'unitId',
  opensAt: [`${side}营业时间`, ({ opensAt, closesAt }) => joined(' 至 ', opensAt, closesAt)],
  closesAt: 'opensAt',
  contact: [`${side}联系人`, ({ contact }) => contact],
  phone: [`${side}手机号`, ({ phone }) => phone],
})
