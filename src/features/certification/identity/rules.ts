import dayjs from 'dayjs'
import { readDate } from '@/utils/dates'
import type { FieldRules } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { validityRules } from '../licence-fields'
import type { IdCard } from './id-card'

/** A day of birth that doesn't exist is the register's to refuse. */
function isMinor({ idCardNo }: IdCard) {
  const birth = readDate(idCardNo.slice(6, 14))
  return birth.isValid() && dayjs().diff(birth, 'year') < 18
}

/** The texts say what is missing, in the words of the form. Without one for the address, none is needed. */
export const idCardRules = (
  missing: Record<'photos' | 'name' | 'number', string> & { address?: string; minor?: string },
): FieldRules<IdCard> => ({
  photos: [[card => !card.idCardFrontOsskey || !card.idCardBackOsskey, missing.photos]],
  name: [[card => !card.name, missing.name]],
  idCardNo: [
    [card => !card.idCardNo, missing.number],
    [card => !VALIDATION_PATTERNS.idNumber.test(card.idCardNo), '身份证号格式不正确'],
    [isMinor, missing.minor ?? '法定代表人须年满18周岁'],
  ],
  detailAddr: missing.address ? [[card => !card.detailAddr.trim(), missing.address]] : [],
  cardValidity: validityRules('请选择身份证有效期', '身份证已过期，请检查更新后重新提交'),
})
