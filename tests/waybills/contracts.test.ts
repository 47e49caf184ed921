/*
 * Runs each test once per entry of PLACES, so the card and the detail have to offer the same
 * contract commands and answer them alike.
 */
import { describe, expect, test } from 'vitest'
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { openWaybill, PLACES } from './open-waybill'

describe.each(PLACES)('from the %s', place => {
  test('a contract that was broken off is signed anew, and then opens', async () => {
    const { command, answer, see, route } = await openWaybill(place, WAYBILLS.networkAccepted)
    await command('查看托运合同')
    await answer('重签合同')
    await answer('确定')
    await see('已发起重新签署')
    await command('查看托运合同')
    await expect.poll(route).toBe('/subs/settings/web-view/privacy-web-view')
  })

  test("the contract with one's own driver can be signed after five seconds", async () => {
    const { page, command, tap, see } = await openWaybill(place, WAYBILLS.tmsCreated)
    const now = Date.now()
    // The page's clock stands still, so the countdown stays at 5s however slow the run is. Setting
    // it to now + 5000 ends the wait at once, and the button loses its suffix.
    await page.clock.setFixedTime(now)
    await command('签署合同')
    await tap('同意并签署合同（5s）')
    await see('请先查看合同，倒计时结束后可签署')
    await page.clock.setFixedTime(now + 5000)
    await tap('同意并签署合同')
    await see('签署成功')
  })
})
