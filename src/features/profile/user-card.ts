/*
 * Turns the user info into what a card shows: certification tags and a shortened name. Codes are
 * looked up in the two tables, and `certificationTags` drops those without an entry.
 */
import type { UserInfoModel } from '@/api/account/account'
import type { Tone } from '@/configs/codes'
import { AccountType } from '@/configs/business-enums'

type Tags = Record<string, { text: string; tone: Tone } | undefined>

export const REAL_NAME_TAGS: Tags = {
  10: { text: '实名未认证', tone: 'brand' },
  20: { text: '实名审核中', tone: 'link' },
  30: { text: '实名已认证', tone: 'success' },
  40: { text: '实名认证失败', tone: 'danger' },
  50: { text: '实名认证过期', tone: 'quiet' },
}

/**
 * A company in any other state gets no tag.
 */
export const COMPANY_CERT_TAGS: Tags = {
  1: { text: '认证审核中', tone: 'link' },
  2: { text: '企业已认证', tone: 'success' },
}

/** An employee's account may not be linked to a person yet. */
export const hasPerson = ({ mtUserDTO: user, memberDTO }: UserInfoModel) =>
  Boolean(user?.accountType !== AccountType.COMPANY || user.phoneNum || memberDTO)

/** How far person and company are certified. */
export function certificationTags(info: UserInfoModel) {
  const { mtUserDTO: user, companyDTO } = info
  return [
    hasPerson(info) ? REAL_NAME_TAGS[user?.realNameStatus ?? ''] : undefined,
    COMPANY_CERT_TAGS[companyDTO?.realnameStatus ?? ''],
  ].filter(tag => tag !== undefined)
}

export function formatDisplayName(name: string, maxLength: number) {
  // Destructuring splits by code point, so a character made of a surrogate pair isn't cut in half.
  const [first, ...rest] = name
  if (!first) return '用户9213'
  // `rest` lacks the first character, so its length reaches the limit only when the name exceeds
  // it: with a limit of 6, seven characters become six and the dots, while six stay whole.
  return first.toUpperCase() + rest.slice(0, maxLength - 1).join('') + (rest.length >= maxLength ? '...' : '')
}
