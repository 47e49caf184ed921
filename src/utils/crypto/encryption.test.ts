/*
 * Compares the app's AES with Node's cipher as an independent reference.
 */
import { createCipheriv } from 'node:crypto'
import { expect, test } from 'vitest'
import { settings } from '@/configs/settings'
import { aesDecrypt, aesEncrypt } from './encryption'

// The last text fills exactly one 16-byte block, so padding adds a whole second one.
test.each(['', 'Abc12345', '密码是十六个字节长', 'sixteen letters!'])('the server can read %j', text => {
  const cipher = createCipheriv('aes-128-ecb', settings.passwordKey, null)
  expect(aesEncrypt(text)).toBe(cipher.update(text, 'utf8', 'base64') + cipher.final('base64'))
  expect(aesDecrypt(aesEncrypt(text, 'another-aes-key1'), 'another-aes-key1')).toBe(text)
})
