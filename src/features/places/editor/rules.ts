/*
 * Lists what keeps a place form from being accepted, as pairs of a condition that holds when
 * something is wrong and the message for it. The conditions depend on how the editor was opened as
 * well as on the address.
 */
import type { Rule } from '@/utils/rules'
import { lengthOf } from '@/utils/text'
import { MAX_SHORT_NAME_LENGTH, pointOf, regionText, type Address } from '../address/address'
import type { Opening } from './opening'

type Form = Opening & { address: Address; orgId: string }

/** Whose the place is; checked before the phone number is questioned. */
export const OWNER_RULES: Rule<Form>[] = [
  [
    ({ isStop, address }) => isStop && address.unitName && !address.unitId,
    '请从列表选择单位，单位名称不支持自由输入',
  ],
  [({ hasOrg, orgId }) => hasOrg && !orgId, '请选择组织'],
]

export const NO_POINT_COMPLAINT = '请选择正确的地址'

/**
 * The region is tested twice: the classic form asks for it before the detail, while the last
 * message is for a region that the detail didn't lead to.
 */
export const PLACE_RULES: Rule<Form>[] = [
  [({ kind, address }) => kind !== 'receipt' && !address.shortName.trim(), '请填写地址简称'],
  [({ address }) => lengthOf(address.shortName) > MAX_SHORT_NAME_LENGTH, '地址简称不能超过20个字符'],
  [({ kind, address }) => kind === 'classic' && !regionText(address), '请选择省市区'],
  [({ address }) => !address.detail.trim(), '请填写详细地址'],
  [({ address }) => !pointOf(address), NO_POINT_COMPLAINT],
  [({ address }) => !regionText(address), '无法识别详细地址对应的省市区，请重新选择详细地址'],
]
