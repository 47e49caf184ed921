import type { Tone } from '@/configs/codes'
import { isSameCode } from '@/utils/text'

const FIXED_PRICE = 20

/** A fixed price is green and a bargained one blue, from the goods source to the receipt. */
export const enquiryTone = (enquiryType: unknown): Tone =>
  isSameCode(enquiryType, FIXED_PRICE) ? 'success' : 'link'
