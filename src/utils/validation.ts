/*
 * Holds the patterns for form fields, and two checks that tell the user by a toast what is wrong
 * and return whether the text passed. Both checks go through passes, which treats an empty text
 * apart from a wrong one.
 */
import { toast } from '@/kit/toast'

const LOWER_CASE = 'abcdefghijklmnopqrstuvwxyz'

/** Every four characters that follow each other in the row, forwards and backwards. */
function runsOf(row: string) {
  // The row less three characters has one place for each start: "123456789" gives six runs, "1234"
  // to "6789".
  const forwards = Array.from(row.slice(3), (_, start) => row.slice(start, start + 4))
  return [...forwards, ...forwards.map(run => [...run].reverse().join(''))]
}

const SYMBOL = `!#$%&()*+,\\-./:;=?^{}<>@'"`
const RUNS = [LOWER_CASE, LOWER_CASE.toUpperCase(), '123456789'].flatMap(runsOf).join('|')
const TWO_CLASSES = ['\\da-z', '\\dA-Z', `\\d${SYMBOL}`, 'a-zA-Z', `a-z${SYMBOL}`, `A-Z${SYMBOL}`]
/**
 * Four classes make six pairs. A text that one pair covers whole lacks a third class, so the
 * password pattern refuses it.
 */
const ONLY_TWO_CLASSES = TWO_CLASSES.map(classes => `[${classes}]*`).join('|')

const EMAIL_WORD = "[\\w!#$%&'*+/=?^{|}~`-]+"
const DOMAIN_LABEL = '[a-z\\d](?:[a-z\\d-]{0,61}[a-z\\d])?'

export const VALIDATION_PATTERNS = {
  phone: /^1(?:[3-8]\d|9[0-35-9])\d{8}$/,
  idNumber: /^[1-9]\d{5}(?:18|19|20)\d{2}(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/,
  isEmail: new RegExp(`^${EMAIL_WORD}(?:\\.${EMAIL_WORD})*@(?:${DOMAIN_LABEL}\\.)+[a-z]{2,}$`, 'i'),
  /** 8 to 16 characters of three classes, without a tripled character or a run such as "1234" or "dcba". */
  loginPassword: new RegExp(
    `^(?!(?:${ONLY_TWO_CLASSES})$)(?!.*(.)\\1\\1)(?!.*(?:${RUNS}))[\\da-zA-Z${SYMBOL}]{8,16}$`,
  ),
}

export const SMS_CODE_LENGTH = 6

export const validatePhoneWithToast = (phone: string) =>
  passes(phone, VALIDATION_PATTERNS.phone, '请先输入手机号', '手机号格式不正确')

/**
 * Only the length counts, so "abcdef" passes.
 */
export const validateSmsCodeWithToast = (code: string) =>
  passes(code, new RegExp(`^.{${SMS_CODE_LENGTH}}$`, 's'), '请先输入验证码', '验证码格式不正确')

function passes(text: string, pattern: RegExp, whenEmpty: string, whenWrong: string): boolean {
  const complaint = text ? !pattern.test(text) && whenWrong : whenEmpty
  if (complaint) toast.show(complaint)
  return !complaint
}
