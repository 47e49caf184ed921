/*
 * Describes two ways to send from the simple home, publishing goods and upgrading a company, and
 * hands both to `holdOnABadDay`. An entry brings the page to the point where one tap in `send` is
 * left, and names the operation, a further request and the text of success. The upgrade also sets
 * up its company beforehand and checks what must be gone afterwards.
 */
import { control } from '../app'
import { holdOnABadDay, type App } from '../bad-day'
import { PUBLISHED } from '../shipment/fill-in'
import { formReady, HOME } from './classic'
import { fillInSimpleHome, PERSON } from './simple'

const shows = async ({ page }: App, text: string) => page.getByText(text, { exact: true }).first().isVisible()

holdOnABadDay([
  {
    name: '立即发货 on the simple home',
    as: PERSON,
    path: HOME,
    async prepare(app) {
      await formReady(app)
      await fillInSimpleHome(app)
    },
    send: app => app.tap('立即发货'),
    operation: 'create-driver-goods-source',
    waitsFor: 'query-remaining-publish-count',
    success: PUBLISHED,
    isFound: true,
  },
  {
    name: '一键升级',
    path: HOME,
    async arrange() {
      await control('withhold?funcId=878634032932251')
      await control('free-publishes?companyId=61001&left=0&companyType=71')
    },
    async prepare(app) {
      await app.see('缴纳保证金或升级认证继续发货')
      // Tapped only while 一键升级 isn't visible, so this works with the sheet closed or already open.
      if (!(await shows(app, '一键升级'))) await app.tap('缴纳保证金或升级认证继续发货')
    },
    send: app => app.tap('一键升级'),
    operation: 'update-company-type',
    waitsFor: 'query-latest-status',
    success: '升级成功',
    async afterLoss(app) {
      await app.gone('缴纳保证金或升级认证继续发货')
      await app.gone('一键升级')
    },
  },
])
