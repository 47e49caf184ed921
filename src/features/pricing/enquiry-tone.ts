import type { Tone } from '@/configs/codes'
import { EnquiryType } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'

/** A fixed price is green and a bargained one blue, from the goods source to the receipt. */
export const enquiryTone = (enquiryType: unknown): Tone =>
  isSameCode(enquiryType, EnquiryType.FIXED) ? 'success' : 'link'
