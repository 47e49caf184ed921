/*
 * Exercises the picture viewer inside a running app with a page stack, mounted once for all tests.
 * Saving and the browser's history are faked; pages, floating layers and the lazily loaded viewer
 * are real. The tests read the text of one detached element, `phone`, and poll it because the
 * screen changes some time after a call.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import { askAtRoot } from '@/components/floating/ask-at-root'
import FloatingLayer from '@/components/floating/FloatingLayer.vue'
import { rootView, rootQuestion } from '@/components/floating/root-parts'
import { HOME_PAGE, SETTINGS_PAGE } from '@/configs/routes'
import { navigateBack, navigateTo, PageStack, reLaunch } from '@/kit/pages'
import { dismissTopLayer } from '@/kit/pages/layers'
import { startApp } from '@/kit/start'
import { saveImageToAlbum } from '../download'
import { viewPictures } from './view-pictures'

vi.mock('../download', () => ({ saveImageToAlbum: vi.fn() }))
vi.mock('@/kit/pages/back-key', () => ({
  connectBackKey: () => () => {},
  syncHistory() {},
  syncHistorySoon() {},
}))

const phone = document.createElement('div')
const shown = () => expect.poll(() => phone.textContent)

beforeAll(async () => {
  setActivePinia(createPinia())
  const blank = { render: () => h('p') }
  const load = async () => ({ default: blank })
  // The question and the view have separate places, so both can be open at once, which the last
  // test relies on.
  const atRoot = () => [rootQuestion.value, rootView.value].map(part => part && h(part))
  createApp({ render: () => [h(PageStack, { bar: blank, tabBar: blank }), ...atRoot()] }).mount(phone)
  const pages = [
    { path: HOME_PAGE.slice(1), tab: 0, load },
    { path: SETTINGS_PAGE.slice(1), load },
  ]
  await startApp({ pages, home: HOME_PAGE })
})

// Leaves the settings page on top of home, so that `navigateBack` has a page to return to.
beforeEach(async () => {
  await reLaunch(HOME_PAGE)
  await navigateTo(SETTINGS_PAGE)
})

test('a start beyond the end shows the last picture, and a long press saves that one', async () => {
  // Position 7 is cut down to 2, the last index.
  await viewPictures(['a.png', 'b.png', 'c.png'], 7)
  await shown().toContain('3 / 3')

  // Browsers report a long press as `contextmenu`.
  phone.querySelector('.viewer')!.dispatchEvent(new Event('contextmenu'))
  await shown().toContain('保存图片')
  phone.querySelector<HTMLElement>('[role=menuitem]')!.click()
  expect(saveImageToAlbum).toHaveBeenCalledWith('c.png')
})

test('it goes with its page', async () => {
  await viewPictures(['a.png', 'b.png'])
  await shown().toContain('1 / 2')

  await navigateBack()
  await shown().not.toContain('1 / 2')
})

test('over a dialog, the back key closes the pictures and leaves the question open', async () => {
  // Not awaited, because the question stays unanswered throughout the test.
  void askAtRoot((props: { modelValue: boolean }) => h(FloatingLayer, props, () => '线下支付'))
  await shown().toContain('线下支付')
  await viewPictures(['a.png', 'b.png'])
  await shown().toContain('1 / 2')

  // Called directly, since the real back key connection is mocked away. The viewer opened last, so
  // it is the layer that has to go.
  dismissTopLayer()
  await shown().not.toContain('1 / 2')
  expect(phone.textContent).toContain('线下支付')
})
