/*
 * Holds the rules for a new password and limits what can be typed into its field.
 */
import { CREDENTIAL } from '@/components/form/text/text-kinds'
import type { Rule } from '@/utils/rules'
import { cutText } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'

export const PASSWORD_RULE_HINT = '密码至少包含大小写字母、数字，长度8-16位，不能有连续字母/数字及特殊字符'

export const PASSWORD_RULES: Rule<{ password: string; rePassword: string }>[] = [
  [({ password }) => !password, '请输入新密码'],
  [({ password }) => !VALIDATION_PATTERNS.loginPassword.test(password), PASSWORD_RULE_HINT],
  [({ rePassword }) => !rePassword, '请再次输入新密码'],
  [({ password, rePassword }) => password !== rePassword, '两次输入的新密码不一致'],
]

/**
 * The cut comes after the formatter, so the 16 characters are counted on the formatted text.
 */
export const sanitizePasswordInput = (text: string) => cutText(CREDENTIAL.formatter(text), 16)
