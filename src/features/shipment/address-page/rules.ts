/*
 * Lists the checks on the place and on its contact, each as a test that is truthy when something
 * is wrong, with the message for it. The opening chooses the wording and whether a contact is
 * demanded.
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

const WORDS = {
  newer: {
    name: '请输入联系人姓名',
    phone: '请输入手机号',
    badName: CONTACT_NAME_COMPLAINT,
    badPhone: '请输入正确的手机号',
  },
  classic: {
    name: '联系人姓名不能为空，请填写联系人姓名',
    phone: '联系人电话不能为空，请填写联系人电话',
    badName: '姓名请输入2-20个字符，不支持表情符号等',
    badPhone: '请输入正确的11位手机号码（以1开头）',
  },
}

/**
 * Even where no contact is needed, a name or phone that was entered must fit its pattern; an empty
 * one passes. Missing and malformed have separate rules, so each gets its own message.
 */
export function contactRules({ needsContact, isClassic }: Opening): Rule<Address>[] {
  const words = WORDS[isClassic ? 'classic' : 'newer']
  return [
    [({ contact }) => needsContact && !contact, words.name],
    [({ phone }) => needsContact && !phone, words.phone],
    [({ contact }) => contact && !CONTACT_NAME_PATTERN.test(contact), words.badName],
    [({ phone }) => phone && !VALIDATION_PATTERNS.phone.test(phone), words.badPhone],
  ]
}
