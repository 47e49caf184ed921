/*
 * Recognises channel 2, comparing by isSameCode.
 */
import { isSameCode } from '@/utils/text'

export const isSpecialInsurerChannel = (channel: unknown) => isSameCode(channel, 2)
