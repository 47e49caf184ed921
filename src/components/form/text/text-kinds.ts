// For `v-bind` on a `TextField`, or on what is made of one.
import { readDigits, readLine, readPhone, readPhoneOrText, withoutBlanks } from '@/utils/typed-text'
import { SMS_CODE_LENGTH } from '@/utils/validation'

/** A phone number, which may be pasted as other apps write it: "+86 138 0013 8000". */
export const PHONE = { type: 'tel', inputmode: 'numeric', maxlength: 11, read: readPhone }

export const DIGITS = {
  type: 'tel',
  inputmode: 'numeric',
  read: (typed: string) => readDigits(readPhoneOrText(typed)),
}

export const SMS_CODE = { ...DIGITS, maxlength: SMS_CODE_LENGTH, autocomplete: 'one-time-code' }

/** A login name or a password: every login drops blanks and Chinese characters. */
export const CREDENTIAL = { formatter: (typed: string) => typed.replace(/[\s\u4e00-\u9fa5]/g, '') }

export const LONG_TEXT = { type: 'textarea', rows: 1, autosize: true }

/** A name or an address: a long one fills several lines, but never holds a break. */
export const LONG_NAME = { ...LONG_TEXT, read: readLine }

/** A number of letters and digits, which may be pasted in groups. */
export const GROUPED = { read: withoutBlanks }
