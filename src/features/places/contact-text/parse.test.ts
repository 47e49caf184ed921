/*
 * Runs whole pasted texts through parseContactAddressText and compares the four fields, with ''
 * for what isn't found. The cases vary the order of name, phone and address, the separators and
 * the labels; further tests take the spellings of a phone number and the length limits by
 * themselves.
 */
import { expect, test } from 'vitest'
import { parseContactAddressText } from './parse'

const PHONE = '13800138000'

// prettier-ignore
test.each([
  [' \n', '', '', '', ''],
  [`张三 ${PHONE} 北京市朝阳区某某路`, '张三', PHONE, '北京市朝阳区某某路', ''],
  [`张 三 ${PHONE} 北京市朝阳区某某路`, '张三', PHONE, '北京市朝阳区某某路', ''],
  [`张三 +86${PHONE} 北京市朝阳区某某路`, '张三', PHONE, '北京市朝阳区某某路', ''],
  [`张三，${PHONE}，北京市朝阳区建国路88号，某某某有限公司`, '张三', PHONE, '北京市朝阳区建国路88号', '某某某有限公司'],
  [`收货人：李四 电话：${PHONE} 收货地址：上海市浦东新区某路1号 单位：某某物流有限公司`, '李四', PHONE, '上海市浦东新区某路1号', '某某物流有限公司'],
  [`张三山东省济南市历下区某路1号 ${PHONE}`, '张三', PHONE, '山东省济南市历下区某路1号', ''],
  [`李先生 ${PHONE} 上海市浦东新区某路1号`, '李先生', PHONE, '上海市浦东新区某路1号', ''],
  [`${PHONE} 赵六 苏州市观前街1号`, '赵六', PHONE, '苏州市观前街1号', ''],
  [`联系人：李四 ${PHONE}\n地址：苏州市观前街1号\n恒达建材`, '李四', PHONE, '苏州市观前街1号', '恒达建材'],
  ['王五\n太仓港\n三号堆场', '王五', '', '太仓港 三号堆场', ''],
  ['王五北京市朝阳区建国路88号', '王五', '', '北京市朝阳区建国路88号', ''],
  ['北京市朝阳区建国路88号 王五', '王五', '', '北京市朝阳区建国路88号', ''],
  ['北京市朝阳区建国路88号院3号楼2单元502室张三', '张三', '', '北京市朝阳区建国路88号院3号楼2单元', ''],
  ['联系人：广东张三', '广东张三', '', '', ''],
  ['北京市朝阳区某详细地址，某某某有限公司', '', '', '某某某有限公司', ''],
])('reads %j', (text, name, phone, addressDetail, orgName) => {
  expect(parseContactAddressText(text)).toEqual({ name, phone, addressDetail, orgName })
})

// 19400138000 has the shape that the search looks for, so it is the check against
// VALIDATION_PATTERNS.phone that drops it.
test.each([
  ['+86 138-0013-8000', PHONE],
  ['138 0013 8000', PHONE],
  [`86${PHONE}`, PHONE],
  [`00${PHONE}99`, PHONE],
  ['19400138000', ''],
])('the phone number of %j is %j', (text, phone) => {
  expect(parseContactAddressText(text).phone).toBe(phone)
})

test('what is too long for its field is cut', () => {
  // The unit has a label, so the limit of 50 in looksLikeOrgName doesn't apply and all 120
  // characters get as far as the cut.
  const { addressDetail, orgName } = parseContactAddressText(
    `地址：${'路'.repeat(60)}\n单位：${'厂'.repeat(120)}`,
  )
  expect([addressDetail.length, orgName.length]).toEqual([50, 100])
})
