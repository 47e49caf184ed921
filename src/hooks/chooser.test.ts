/*
 * Runs a real page stack with the routes home, a and b to test how a choice gets back to the page
 * that asked, and how a page closes itself. The app is mounted once for all cases. Each page puts
 * its functions into a shared table by route, through which a test acts as that page.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import {
  getPages,
  navigateBack,
  navigateTo,
  onBackPress,
  PageStack,
  reLaunch,
  renewPages,
  usePage,
  type PageAddress,
} from '@/kit/pages'
import { startApp } from '@/kit/start'
import { chooser } from './chooser'
import { useLeave } from './useLeave'

vi.mock('@/kit/pages/back-key', () => ({ connectBackKey: () => () => {} }))

/** The pages here are the test's own, and not in the app's table. */
const at = (address: string) => address as PageAddress
const names = chooser<string>('name')
/** What each page can do, by its route. */
const on: Record<string, { choose: (name: string) => Promise<void>; leave: () => Promise<void> }> = {}
/**
 * Pages refuse to go back while this is false. It is shared by all cases, so a test that clears it
 * must set it again.
 */
let mayLeave = true
const routes = () => getPages().map(page => page.route)

beforeAll(async () => {
  setActivePinia(createPinia())
  const component = {
    setup() {
      onBackPress(() => !mayLeave)
      on[usePage().route] = { choose: names.useAnswer(), leave: useLeave() }
      return () => h('p')
    },
  }
  const load = async () => ({ default: component })
  const bar = { render: () => h('header') }
  createApp({ render: () => h(PageStack, { bar, tabBar: bar }) }).mount(document.createElement('div'))
  const pages = [{ path: 'home', tab: 0, load }, ...['a', 'b'].map(path => ({ path, load }))]
  await startApp({ pages, home: at('/home') })
})

beforeEach(() => reLaunch(at('/home')))

/**
 * The answer is wrapped in an object because an async function would wait for a bare promise. The
 * caller would then hang until a choice is made, before it could make one.
 */
async function ask(path: string) {
  const answer = names.ask(at(path))
  await vi.waitFor(() => expect(getPages().at(-1)).toMatchObject({ route: path.slice(1), stage: 'ready' }))
  return { answer }
}

test('a choice reaches the page that asked and none below; a second tap changes nothing', async () => {
  const lower = await ask('/a')
  const upper = await ask('/b')
  // Both taps come before the page has closed. The first name is the answer, and one page is
  // closed, not two.
  await Promise.all([on.b!.choose('周立'), on.b!.choose('沈琳')])
  expect([await upper.answer, routes()]).toEqual(['周立', ['home', 'a']])
  // Going back without a choice settles the lower question with undefined instead of leaving it
  // open.
  await navigateBack()
  expect(await lower.answer).toBeUndefined()
})

// A choice on a page that could not close must not use up the question, or the second name would
// be lost.
test('when the page has stayed after a choice, the next one counts', async () => {
  const { answer } = await ask('/a')
  mayLeave = false
  await on.a!.choose('周立')
  mayLeave = true
  await on.a!.choose('沈琳')
  expect(await answer).toBe('沈琳')
})

test('a page that has started anew for another account gets no choice', async () => {
  const { answer } = await ask('/a')
  renewPages()
  await on.a!.choose('周立')
  expect(await answer).toBeUndefined()
})

test('a late answer goes back from its own page only', async () => {
  await navigateTo(at('/a'))
  await navigateTo(at('/b'))
  // Called while b lies on top, so it has to wait. Once b is gone, a closes as well and home is
  // left.
  const left = on.a!.leave()
  await nextTick()
  expect(routes()).toEqual(['home', 'a', 'b'])
  await navigateBack()
  await left
  expect(routes()).toEqual(['home'])

  await navigateTo(at('/b'))
  // This function belongs to a page already closed, so b must stay open.
  await on.a!.leave()
  expect(routes()).toEqual(['home', 'b'])
})
