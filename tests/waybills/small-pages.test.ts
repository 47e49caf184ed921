/*
 * Covers the small forms around a waybill: changing the destination, alias and remark,
 * blacklisting a driver, and the record of freight changes. Each page is opened by its own path,
 * with what it needs in the query. Answers that the seed doesn't give are set through control
 * before the page asks for them. Tests that need a second visit open the path again in the same
 * app.
 */
import { expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { control, openApp } from '../app'

const waybillId = WAYBILLS.matchLoaded
const CHANGE = `/subs/waybill/edit-destination/index?waybillId=${waybillId}`

test('a new destination is asked for, reviewed, and may be asked for again after a rejection', async () => {
  const data = encodeURIComponent(JSON.stringify({ destinationId: '1', destination: '原目的地' }))
  const { page, tap, see, fill, open } = await openApp({ as: 'owner', path: `${CHANGE}&data=${data}` })
  const send = page.getByRole('button', { name: '确定', exact: true })
  await fill('请输入修改原因', '收货方换了仓库')
  await send.tap()
  // A reason alone isn't enough, and the destination handed over in data counts as the old one,
  // not as a change.
  await see('请至少选择出发地或目的地其中一项')

  await page.getByText('原目的地').tap()
  await page.getByRole('radio', { name: /上海桃浦建材仓/ }).tap()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap()
  // The dialog has a 确定 of its own, so it has to be gone before the page's button is tapped by
  // that name.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await tap('确定')
  await see('提交成功')

  await open(CHANGE)
  await see('系统审核中')
  await see('上海桃浦建材仓')
  expect(await send.isDisabled()).toBe(true)

  await control(`review-address?waybillId=${waybillId}&agrees=no`)
  // The extra again makes the path differ from the one that is already open.
  await open(`${CHANGE}&again`)
  await see('新地址与车辆轨迹不符')
  expect(await send.isDisabled()).toBe(false)
})

test('a new destination can be asked for where the last request isn’t told', async () => {
  await control('fail?path=latest-change-record&refuse=无权查看变更记录')
  const { page, see } = await openApp({ as: 'owner', path: CHANGE })
  await see('无权查看变更记录')
  // The failed record brings only its message. The button has to become usable all the same.
  await expect.poll(() => page.getByRole('button', { name: '确定', exact: true }).isEnabled()).toBe(true)
})

test('an alias that is too long for its field is not cut when only the remark is edited', async () => {
  // 120 characters, put into the answer of the detail so that the form starts with more than its
  // field takes.
  const alias = '长'.repeat(120)
  await control(
    `fail?times=2&path=/waybill-query/detail&model=${encodeURIComponent(JSON.stringify({ waybillId, alias }))}`,
  )
  const path = `/subs/waybill/modify-alias/index?query=${encodeURIComponent(JSON.stringify({ waybillId }))}`
  const { page, tap, fill } = await openApp({ as: 'owner', path })
  await fill('请输入备注', ' 轻放 ')
  const request = page.waitForRequest(/modify-waybill-alias$/)
  await tap('提交')
  // The alias has to come back in full, though it wasn't touched, while the remark loses the
  // spaces around it.
  expect((await request).postDataJSON()).toMatchObject({ alias, remark: '轻放' })
})

test('a driver is blacklisted for a reason, and only once', async () => {
  const path = '/subs/waybill/drivers-blacklist/index?driverId=7650003'
  const { page, tap, see, open, route } = await openApp({ as: 'owner', path })
  await tap('提交')
  await see('请选择原因')
  await page.getByText('临时加价').tap()
  await tap('提交')
  await tap('我知道了')
  // The first request ends on the home page, so the form has to be opened again for the second
  // one.
  await expect.poll(route).toBe('/pages/home/index')

  await open(path)
  await page.getByText('临时加价').tap()
  await tap('提交')
  await see('当前司机已被企业拉黑')
})

test('a freight change whose status comes as text reads as agreed', async () => {
  // The status is the text "20" and not the number 20, and has to be read the same.
  await control(`fail?path=/freight-record&model=${encodeURIComponent('[{"operateStatus":"20"}]')}`)
  const { see } = await openApp({
    as: 'owner',
    path: `/subs/waybill/freight-modify-record/index?waybillId=${waybillId}`,
  })
  await see('司机同意')
})
