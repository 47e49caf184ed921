/*
 * Checks the `isMtAdmin` flag that `switchPlatform` sends for an administrator: '1' while the
 * current organisation has no id, '0' once it has one.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { navigateTo, splitAddress } from '@/kit/pages'
import { connectClient, type ClientHost } from '@/service'
import { useUserStore } from '@/store/user'
import { switchPlatform } from '.'

vi.mock('@/kit/pages', async actual => ({ ...(await actual<object>()), navigateTo: vi.fn() }))
connectClient({ environment: () => 'prod' } as ClientHost)

// The id is typed as a text, hence the cast for the number.
test.each([
  ['the whole company', '', '1'],
  ['an organisation whose id is a number', 92 as unknown as string, '0'],
])('an administrator opens a page for %s', async (_, orgId, isMtAdmin) => {
  setActivePinia(createPinia())
  const mtUserDTO = { userBaseId: '1', loginId: '1', accountType: 20, mtLevelType: '1' }
  useUserStore().acceptUser({ mtUserDTO, currentOrg: { orgId } })
  await switchPlatform({ pathName: 30 })
  const { query } = splitAddress(vi.mocked(navigateTo).mock.lastCall![0])
  // The flag sits in an address within an address, so the outer `url` is decoded before its own
  // query is read.
  expect(splitAddress(decodeURIComponent(query.url!)).query).toMatchObject({ isMtAdmin })
})
