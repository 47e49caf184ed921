/*
 * Follows the app channel from the package settings through the persisted store into the storage,
 * and from there into addresses. The store writes the channel, while the helpers that read it look
 * only at the storage, so both sides have to agree on its key and form.
 */
import { storage } from '@/kit/storage'
import { appendAppChannel, readAppChannel } from '@/utils/phone/app-channel'
import { createPinia } from 'pinia'
import { createPersistedState } from 'pinia-plugin-persistedstate'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { useAppChannelStore } from './app-channel-store'

/**
 * `vi.mock` is moved above the imports, so the object its factory uses has to be hoisted as well.
 * The tests change its `channel` in place.
 */
const settings = vi.hoisted(() => ({ channel: '' }))
vi.mock('@/configs/settings', () => ({ settings }))

beforeEach(() => localStorage.clear())

function startStore() {
  // A new pinia stands for a new run of the app, with only localStorage surviving. Pinia applies
  // its plugins only after an app has installed it, hence the empty app; without that, nothing
  // would be persisted.
  const pinia = createPinia().use(createPersistedState())
  createApp({}).use(pinia)
  return useAppChannelStore(pinia)
}

test('a channel is known to readers of the storage at once and outlives a package without one', () => {
  settings.channel = ' vivo '
  expect(startStore().initFromNative()).toBe('vivo')
  expect(readAppChannel()).toBe('vivo')

  // A blank channel is trimmed to nothing and never patched in, so "vivo" must come from what the
  // first run stored.
  settings.channel = ' '
  const nextRun = startStore()
  expect(nextRun.initFromNative()).toBe('vivo')
  expect(nextRun.getChannel()).toBe('vivo')
})

test.each([
  ['https://h5.example/a', 'https://h5.example/a?app_channel=a%20b'],
  ['https://h5.example/a?b=1', 'https://h5.example/a?b=1&app_channel=a%20b'],
  ['https://h5.example/#/a', 'https://h5.example/#/a?app_channel=a%20b'],
  ['https://h5.example/a?app_channel=x', 'https://h5.example/a?app_channel=x'],
  ['https://h5.example/a?my_app_channel=x', 'https://h5.example/a?my_app_channel=x&app_channel=a%20b'],
  ['about:blank', 'about:blank'],
  ['', ''],
])('%s leads to %s', (address, expected) => {
  // With no channel stored, the address stays as it is.
  expect(appendAppChannel(address)).toBe(address)
  storage.set('app-channel', '{"channel":"a b"}')
  expect(appendAppChannel(address)).toBe(expected)
})
