/*
 * Checks which navigation call `openLink` ends in and with which address, for a tab, another page
 * of the app and a web page, and that a link of no such kind is rejected before anything opens.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { navigateTo, switchTab } from '@/kit/pages'
import { registerPages } from '@/kit/pages/stack'
import { openLink } from './open-link'

// The two calls that navigate are replaced, while the rest of the module stays real.
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  navigateTo: vi.fn(),
  switchTab: vi.fn(),
}))

const load = async () => ({ default: {} })
registerPages(
  [
    { path: 'pages/waybill/index', tab: 2, load },
    { path: 'subs/waybill/waybill-detail/index', load },
  ],
  '/pages/waybill/index',
)

/**
 * Gathers the addresses from both calls, so an empty list proves that neither was used.
 */
const opened = () =>
  [navigateTo, switchTab].flatMap(way => vi.mocked(way).mock.calls.map(([address]) => address))

beforeEach(() => vi.clearAllMocks())

test.each([
  ['pages/waybill/index?tab=1', switchTab, '/pages/waybill/index?tab=1'],
  [
    'subs/waybill/waybill-detail/index?waybillId=1',
    navigateTo,
    '/subs/waybill/waybill-detail/index?waybillId=1',
  ],
  [
    'HTTPS://a.cn/?b=1&c=2',
    navigateTo,
    '/pages/web-view/index?url=HTTPS%3A%2F%2Fa.cn%2F%3Fb%3D1%26c%3D2&title=%E6%B4%BB%E5%8A%A8',
  ],
])('%s opens', async (link, way, address) => {
  // The title shows up in the web address alone; `openLink` drops it for the app's own pages.
  await openLink(link, '活动')
  expect(way).toHaveBeenCalledExactlyOnceWith(address)
})

test.each(['subs/gone/index', 'javascript:alert(1)', '//a.cn', 'ftp://a.cn'])(
  '%s opens nothing',
  async link => {
    await expect(openLink(link)).rejects.toThrow('页面不存在')
    expect(opened()).toEqual([])
  },
)
