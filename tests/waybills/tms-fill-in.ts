// What a person does in the two steps of a TMS waybill.
import { expect } from 'vitest'
import { TOP_PAGE } from '../../scripts/phone'
import type { TmsWaybillSubmitPayload } from '../../src/api/waybills/tms/waybills'
import type { App } from '../bad-day'
import { makePhoto } from '../pictures/photos'

export const FIRST_STEP = '/subs/waybill/tms-create-waybill/step1/index'
const SECOND_STEP = '/subs/waybill/tms-create-waybill/step2/index'

export function tmsFormOf({ page, tap, fill, route, settled }: App) {
  const top = page.locator(TOP_PAGE)
  const sheet = page.getByRole('dialog')
  const row = (label: string) =>
    top
      .locator('.van-field')
      .filter({ has: page.locator('.van-field__label').getByText(label, { exact: true }) })
  const open = (label: string) => row(label).last().locator('.van-field__label').tap()

  async function confirm() {
    await sheet.getByRole('button', { name: '确定', exact: true }).tap()
    await sheet.waitFor({ state: 'detached' })
  }

  async function pick(label: string, name: string | RegExp) {
    await open(label)
    await sheet.getByRole('radio', { name }).tap()
    await confirm()
  }

  /** The administrator stands in no organisation, so no form has one for them. */
  async function chooseOrg() {
    await open('所属组织')
    await sheet.locator('.org-columns button').first().tap()
    await confirm()
  }

  const settleAtOnce = (side = '应收') =>
    top
      .getByRole('radiogroup', { name: `${side}结算方式` })
      .getByText('现结')
      .tap()

  async function goOn(button = '下一步') {
    await tap(button)
    await expect.poll(route).toBe(SECOND_STEP)
  }

  return {
    row,
    open,
    confirm,
    pick,
    chooseOrg,
    settleAtOnce,
    goOn,
    input: (label: string) => row(label).last().getByRole('textbox'),
    /** For the stop with this name: "装货地址", or of many "装2". */
    async fromBook(stop: string, place: string) {
      await top
        .getByRole('group', { name: stop, exact: true })
        .getByRole('button', { name: /^地址[薄簿]$/ })
        .tap()
      await page.getByRole('heading', { name: place, exact: true }).tap()
      await expect.poll(route).toBe(FIRST_STEP)
    },
    /** A year before what the row holds, or before now. */
    async turnBackAYear(label: string) {
      await open(label)
      await sheet
        .locator('.van-picker-column')
        .first()
        .locator('li:has(+ .van-picker-column__item--selected)')
        .tap()
      await confirm()
    },
    /** 30 tonnes of steel on a common line, up to the second step. */
    async fillFirstStep() {
      await chooseOrg()
      await pick('线路简称', '太仓至杭州钢材线')
      await pick('货物信息', '螺纹钢')
      await fill('请输入总重量', '30')
      await settled()
      await settleAtOnce()
      await goOn()
    },
    async addLoadPhoto() {
      await tap('装货照')
      const album = page.waitForEvent('filechooser')
      await tap('从相册选取', 'menuitem')
      await (await album).setFiles(await makePhoto(page))
    },
    /** Taps "确定下单", and answers with what is sent. */
    async submit() {
      const sent = page.waitForRequest(/common-create|tms-modify/)
      await tap('确定下单')
      return (await sent).postDataJSON() as TmsWaybillSubmitPayload
    },
  }
}
