/*
 * Describes five ways to add or delete something in the address book and its lists, for
 * `holdOnABadDay` to run under faults. `prepare` brings the app to the point where one tap of
 * `send` makes the request named by `operation`. Where the server refuses duplicates, `again`
 * holds the message for a repeat whose first try may have gone through.
 */
import { expect } from 'vitest'
import { holdOnABadDay, REFRESHED, type App } from '../bad-day'
import { typeInto } from '../typing'
import { chooseOrganisation, MILEAGE, pickEnd } from './fill-in-line'

const field = ({ page }: App, name: string) => page.getByRole('textbox', { name })
const confirm = (app: App) => app.tap('确定')

holdOnABadDay([
  {
    name: '添加回单地址',
    path: '/subs/user/address-book/add-receipt-address/index',
    async prepare(app) {
      await typeInto(app.page.getByPlaceholder('粘贴信息'), '联系人：李四 13829471650 地址：太仓港')
      await app.tap('识别')
      // The pasted text alone doesn't settle the address; a suggestion has to be picked before the
      // region is filled in.
      await app.page
        .getByRole('group', { name: '地址建议' })
        .getByRole('button', { name: '太仓港' })
        .first()
        .tap()
      await app.see('江苏省 苏州市 太仓市')
    },
    send: confirm,
    operation: 'common-address/create',
    success: '地址添加成功',
  },
  {
    name: '添加联系人',
    path: '/subs/user/tel-dict/add/index',
    async prepare(app) {
      await typeInto(field(app, '联系人姓名'), '夜班调度')
      await typeInto(field(app, '手机号'), '13912345678')
      // A contact without a tag is not accepted, so `send` would make no request.
      await app.tap('报号联系人', 'checkbox')
    },
    send: confirm,
    operation: 'tel-dict/create',
    success: '添加成功',
    again: '上次提交可能已生效：该手机号已存在',
  },
  {
    name: '添加收发货单位',
    path: '/subs/user/recv-send-loc-inst/add/index',
    prepare: app => typeInto(field(app, '单位名称'), '常熟新港仓储'),
    send: confirm,
    operation: 'recv-send-loc-inst/create',
    success: '添加成功',
    again: '上次提交可能已生效：该收发货单位已存在',
  },
  {
    name: '添加线路',
    path: '/subs/user/address-book/add-way/index',
    async prepare(app) {
      await app.fill('请输入且不可重复', '太仓至江阴')
      await pickEnd(app, '装货地址', '太仓港三号堆场')
      await pickEnd(app, '卸货地址', '江阴砂石中转站')
      await chooseOrganisation(app)
      // The mileage is worked out after both ends are chosen, and sending has to wait for it.
      await expect.poll(() => app.page.getByPlaceholder(MILEAGE).inputValue()).not.toBe('')
    },
    send: app => app.tap('确认'),
    operation: 'create-line',
    success: '线路创建成功',
    again: '上次提交可能已生效：线路简称已存在',
  },
  {
    name: '删除地址',
    path: '/subs/user/common-address/index',
    // Only opens the menu of the row; the delete itself is the menu item tapped by `send`.
    prepare: ({ page }) =>
      page
        .getByRole('article')
        .filter({ hasText: '太仓港三号堆场' })
        .getByRole('button', { name: '删除' })
        .tap(),
    send: app => app.tap('删除地址"太仓港三号堆场"', 'menuitem'),
    operation: 'common-address/delete',
    success: '删除成功',
    // A delete leaves nothing that a repeat could clash with, so the reloaded list without the row
    // shows what happened.
    async afterLoss(app) {
      await app.see(REFRESHED)
      await app.gone('太仓港三号堆场')
    },
  },
])
