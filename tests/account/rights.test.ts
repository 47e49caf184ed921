import { expect, test } from 'vitest'
import { FUNCTIONS, type FunctionName } from '../../sandbox/rights/functions'
import { control, openApp } from '../app'

test.each<[FunctionName, string, string]>([
  ['company.changePapers', '/subs/user/create-enterprise/index?type=update', '提交'],
  ['company.changePapers', '/subs/user/road-form/index?type=update', '提交'],
  ['goodsNames.add', '/subs/user/add-goods/index', '提交'],
])('without %s its page, opened at its address, sends nothing: %s', async (name, path, button) => {
  await control(`withhold?funcId=${FUNCTIONS[name]}`)
  const app = await openApp({ as: 'owner', path })
  await app.settled()
  const sent: string[] = []
  // The analysts may hear of the tap.
  app.page.on('request', request => request.url().includes('/gateway/') && sent.push(request.url()))
  await app.tap(button)
  await app.see('暂无权限，请联系所在企业管理员配置')
  expect(sent).toEqual([])
  expect(await app.route()).toBe(path.split('?')[0])
})
