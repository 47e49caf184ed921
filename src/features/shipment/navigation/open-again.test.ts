/*
 * Follows a goods source from its template code to the page that opens for it, or to the toast
 * that says why none does. Commands run through `useCommand` against a fake platform, and the
 * navigation calls are replaced so that their arguments can be checked.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { HOME_PAGE, PUBLISH_V2_PAGE, WHITE_LIST_SWITCH } from '@/configs/routes'
import { forgetLoads } from '@/async/shared-load'
import { useCommand } from '@/hooks/command/useCommand'
import { navigateTo, switchTab } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { shownToast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { loadRights } from '@/store/rights'
import { ShipmentRights } from '../rights'
import { navigateToRepostShipment, navigateToSubmitShipment, resolveTmplType } from './open-again'
import { getStoredShipmentVersion } from './version'

vi.mock('@/kit/network')
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  navigateTo: vi.fn(),
  switchTab: vi.fn(async () => {}),
}))

const platform = fakePlatform()
const PROFESSIONAL = {
  'get-user-resource-list': { model: [{ funcId: ShipmentRights.professionalEdition.id }] },
}
const BULK_HIDDEN = [
  { tmplType: '10', tmplVisibleStatus: '20' },
  { tmplType: '30', tmplVisibleStatus: '10' },
]

const repost = useCommand({ run: navigateToRepostShipment }).run
const submit = useCommand({ run: navigateToSubmitShipment }).run

// Shared loads outlive a test, so they are dropped here. The white list is on by default, which
// leads to the new form.
beforeEach(() => {
  setActivePinia(createPinia())
  forgetLoads()
  storage.set(WHITE_LIST_SWITCH, true)
})

// A bare unknown code is passed over, so '40' yields to the record's '30'. An unknown code inside
// a record ends the search with '10', although '20' follows. Values that name nothing are skipped,
// and the number 50 is found in the nested record.
test.each([
  [['40', { tmplType: '30' }], '30'],
  [[{ tmplType: '40' }, '20'], '10'],
  [[null, {}, { goodsSourceExt: { tmplType: 50 } }], '50'],
])('the template of %j is %s', (values, template) => expect(resolveTmplType(...values)).toBe(template))

test('a hidden template may be ignored by a repost, but not by a submit', async () => {
  platform.answer({ ...PROFESSIONAL, queryTmplConfig: { model: BULK_HIDDEN } })
  const message = useGlobalMessageStore()
  // Not awaited, because the command stays open at its question, which this test never answers.
  void submit('7', '10')
  await expect.poll(() => message.message?.title).toBe('开启模板')
  expect(message.message?.extraButtonText).toBeUndefined()

  const reposted = repost(' 7 ', '10')
  await expect.poll(() => message.message?.extraButtonText).toBe('忽略模版发货')
  message.handleResult({ action: 'extra' })
  await reposted
  // Comparing the whole list of calls also shows that the submit opened nothing. The id ' 7 '
  // arrives trimmed, and '30' is the template left visible when '10' is hidden.
  expect(vi.mocked(navigateTo).mock.calls).toEqual([
    [`${PUBLISH_V2_PAGE}?type=repost&goodsId=7&ignoreTmpl=1&tmplType=30`],
  ])
})

// The second row has the professional right but a quick goods source, '50'. It would go on as
// general cargo, and for such a source a missing configuration blocks.
test.each([
  [{}, '10', '您当前无专业版发货权限，该货源暂不支持再发一单'],
  [PROFESSIONAL, '50', '模板配置查询失败，请重试'],
])('with %j a repost of template %s stops: %s', async (answers, tmplType, toast) => {
  platform.answer(answers)
  await repost('7', tmplType)
  expect(shownToast.value?.text).toBe(toast)
  expect(navigateTo).not.toHaveBeenCalled()
})

test('a company that is not on the white list gets the older form', async () => {
  storage.set(WHITE_LIST_SWITCH, false)
  platform.answer(PROFESSIONAL)
  await submit('7')
  expect(navigateTo).toHaveBeenCalledWith('/subs/home/shipment/index?goodsId=7&type=submit')
})

test('what came from the simple home goes back there, and only for who has that', async () => {
  platform.answer(PROFESSIONAL)
  await submit('7', '50')
  expect(shownToast.value?.text).toBe('您当前无极简版发货权限，该货源暂不支持提交')

  platform.answer({ 'get-user-resource-list': { model: [{ id: ShipmentRights.simpleEdition.id }] } })
  // The submit above has already loaded the rights, so the new answer has to be fetched by force.
  await loadRights({ force: true })
  await repost('7', '50')
  expect([vi.mocked(switchTab).mock.calls, getStoredShipmentVersion()]).toEqual([[[HOME_PAGE]], 'simple'])
})
