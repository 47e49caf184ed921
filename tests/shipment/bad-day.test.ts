/*
 * Lists the sending buttons of the publish form, and the adding of an alias, as rows for
 * holdOnABadDay. Each row says how to reach the page, what to fill in, what to tap, which
 * operation that calls and what success reads like.
 */
import { SOURCES } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay, type CommandRow } from '../bad-day'
import { agree, chooseValidity, PUBLISH, PUBLISHED } from './fill-in'

const SAVED = '货源保存成功，可到货源列表继续操作提交发布'

/**
 * The form is opened as a repost of an existing source, so just the validity and the agreement are
 * left to fill in.
 */
const button = (name: string, success: string, goodsId = SOURCES.twoQuotes): CommandRow => ({
  name,
  path: `${PUBLISH}?type=repost&goodsId=${goodsId}`,
  async prepare(app) {
    await chooseValidity(app)
    await agree(app)
  },
  send: app => app.tap(name),
  operation: 'create-driver-goods-source',
  success,
  isFound: success === PUBLISHED,
})

holdOnABadDay([
  { ...button('立即发货', PUBLISHED, SOURCES.invoiced), waitsFor: 'short-pour-check-by-mileage' },
  { ...button('发货并发新单', PUBLISHED), waitsFor: 'esign-cert-config/query' },
  {
    ...button('立即发货', PUBLISHED),
    name: '立即发货 on the full form',
    path: `/subs/home/shipment/index?type=repost&goodsId=${SOURCES.invoiced}`,
    prepare: agree,
    waitsFor: 'short-pour-check-by-mileage',
  },
  button('保存', SAVED),
  {
    name: '新增别名',
    path: `${PUBLISH}?tmplType=30`,
    async prepare(app) {
      await app.page.getByText('别名', { exact: true }).first().tap()
      await app.fill('请输入别名搜索', '春节备货')
    },
    send: app => app.tap('新增别名'),
    operation: 'goods-alias/create',
    success: '新增别名成功',
    again: '上次提交可能已生效：别名已存在',
  },
])
