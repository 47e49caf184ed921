/*
 * Builds the rule lists for the place and the contact of an address, adjusted to whom the page
 * serves.
 */
import { pointOf, regionText, type Address } from '@/features/places/address/address'
import { CONTACT_NAME_COMPLAINT, CONTACT_NAME_PATTERN } from '@/features/places/address/contact-name'
import type { Rule } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import type { Opening } from './opening'

export const placeRules = ({ isForWaybill }: Opening): Rule<Address>[] => [
  [({ detail }) => !detail.trim(), '请填写详细地址'],
  [
    address => !pointOf(address),
    isForWaybill ? '请通过地图选择带经纬度的地址' : '请通过地图或历史地址选择带经纬度的地址',
  ],
  [address => !regionText(address), '无法识别详细地址对应的省市区，请重新选择详细地址'],
]

/**
 * An empty contact or phone passes when none is needed, but one that is filled in must match its
 * pattern either way.
 */
export const contactRules = ({ needsContact }: Opening): Rule<Address>[] => [
  [({ contact }) => needsContact && !contact, '请输入联系人姓名'],
  [({ phone }) => needsContact && !phone, '请输入手机号'],
  [({ contact }) => contact && !CONTACT_NAME_PATTERN.test(contact), CONTACT_NAME_COMPLAINT],
  [({ phone }) => phone && !VALIDATION_PATTERNS.phone.test(phone), '请输入正确的手机号'],
]
