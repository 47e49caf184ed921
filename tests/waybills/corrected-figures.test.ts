/*
 * Types figures with separators into two forms and compares the bodies of the requests that leave
 * with what the field shows.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openApp } from '../app'
import { correctFirst, typeInto } from '../typing'

const accepted = encodeURIComponent(JSON.stringify({ waybillId: WAYBILLS.matchAccepted }))

test.each([
  ['运费单价', `modify-alias/index?query=${accepted}`, '"unitPrice":2050.5'],
  ['应收运费', `tms-modify-freight/index?waybillId=${WAYBILLS.tmsMatched}`, '"feeItemAmount":2050.5'],
])('%s, corrected in front, goes out as it reads, and no other figure does', async (name, path, sent) => {
  const { page, tap, see } = await openApp({ as: 'owner', path: `/subs/waybill/${path}` })
  const field = page.getByRole('textbox', { name })
  const changes: string[] = []
  page.on('request', request => /mo?dify/.test(request.url()) && changes.push(request.postData()!))

  // A comma that doesn't part thousands is refused: 12,5 fails, while 1,050.5 is a number.
  await typeInto(field, '12,5')
  await tap('提交')
  await see('请输入正确的数字')
  await typeInto(field, '1,050.5')
  // With its first digit made a 2, 1,050.5 reads 2,050.5 and goes out as 2050.5. One recorded body
  // proves that the refused try sent nothing.
  await correctFirst(field, '2')
  await tap('提交')
  await expect.poll(() => changes).toEqual([expect.stringContaining(sent)])
})
