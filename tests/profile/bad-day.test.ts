// The commands on the pages that the user centre leads to.
import { expect, test } from 'vitest'
import { openApp } from '../app'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'
import { PROFILE } from './lines'

const IN_THE_EAST = '13800000003'

/**
 * The card is found by any text it contains, here the last digits, so that text may stand on one
 * card only: a tap fails when its locator matches several elements.
 */
const tapOnCard = ({ page }: App, card: string, action: string) =>
  page.getByRole('article').filter({ hasText: card }).getByText(action).tap()

test('who goes back while their identity is saved hears of it in the user centre', async () => {
  const path = '/subs/user/company-identity/index?companyId=61001&mode=prompt&returnTo=profile'
  const app = await openApp({ as: 'owner', path })
  await app.tap('经销商', 'radio')
  // The request has to be held before the tap that sends it. The page is then left while the save
  // is still open, and the answer can come only after continue, when the user centre is showing.
  const { held } = await app.hold('save-company-custom-cfg')
  await app.tap('确认选择')
  const request = await held
  await app.back()
  await expect.poll(app.route).toBe('/pages/profile/index')
  await request.continue()
  await app.see('保存成功')
})

holdOnABadDay([
  {
    name: '增加业务范围',
    path: PROFILE,
    async prepare(app) {
      await app.tap('增加业务范围')
      await app.tap('管车版', 'radio')
      await app.tap('同意开启管车版功能', 'checkbox')
    },
    send: app => app.tap('确认'),
    operation: 'update-company-type',
    success: '业务范围变更成功',
    // The entry disappears once the edition has been added, so its absence after the refresh shows
    // that the request took effect although its answer was lost.
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('增加业务范围')
    },
  },
  {
    name: '我的身份',
    path: '/subs/user/company-identity/index?companyId=61001',
    prepare: app => app.tap('经销商', 'radio'),
    send: app => app.tap('确认选择'),
    operation: 'save-company-custom-cfg',
    success: '保存成功',
    again: '上次提交可能已生效：配置已存在，请刷新后重试',
  },
  {
    name: '解绑银行卡',
    path: '/subs/user/bank-list/index',
    // This tap only brings up the question; the request leaves with 确认解绑 in send.
    prepare: app => tapOnCard(app, '5739', '解绑'),
    send: app => app.tap('确认解绑'),
    operation: 'unbind-card',
    success: '解绑成功',
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('•••• 5739')
    },
  },
  {
    name: '添加货物',
    as: IN_THE_EAST,
    path: '/subs/user/add-goods/index',
    async prepare(app) {
      await app.fill('请输入货物名称', '石膏板')
      await app.page.getByText('请选择包装方式').tap()
      await app.tap('托盘', 'menuitem')
    },
    send: app => app.tap('提交'),
    operation: 'goods-name/add',
    success: '提交成功，审核通过即可使用',
    again: '上次提交可能已生效：该货物名称已存在',
  },
])
