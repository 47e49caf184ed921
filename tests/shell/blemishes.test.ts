/*
 * Tries the checks for cut-off content and broken pictures on small pages, each on a phone 360 px
 * wide. `show` starts the watch and sets the routes before it fills the page, since a picture is
 * requested as soon as its markup is there. The tests then count what is reported.
 */
import { expect, onTestFinished, test } from 'vitest'
import { blankPhone } from '../app'
import { tooWide, watchPictures } from './blemishes'

/** A page that cuts off what is too wide, as the app's pages do. */
async function show(content: string) {
  const page = await blankPhone({ size: { width: 360, height: 640 } })
  onTestFinished(() => page.context().close())
  const brokenPictures = watchPictures(page)
  await page.route('**/gone.png', route => route.fulfill({ status: 404 }))
  await page.route('**/words.png', route => route.fulfill({ contentType: 'image/png', body: 'words' }))
  // The base turns the bare picture names into addresses that the two routes match.
  await page.setContent(`<!doctype html><meta name="viewport" content="width=device-width">
    <base href="http://pictures.localhost/">
    <body style="margin: 0"><main style="height: 640px; overflow: hidden auto">${content}</main>`)
  return { page, brokenPictures }
}

const WIDE = '<p style="width: 400px">宽</p>'
/**
 * 99 characters without a place to break.
 */
const LONG = 'JR202612034'.repeat(9)
/**
 * The first slide spans 0 to 360 and is in view, the second 360 to 720. A part of 400 px in the
 * first ends 40 px beyond the edge and counts; the second lies outside as a whole, so nothing in
 * it is looked at.
 */
const slides = (
  first: string,
  second: string,
) => `<div class="van-swipe__track" style="display: flex; width: 720px">
  <div class="van-swipe-item" style="width: 360px">${first}</div>
  <div class="van-swipe-item" style="width: 360px">${second}</div></div>`

test.each([
  ['a box', WIDE, 1],
  ['a text that can’t break', `<p>${LONG}</p>`, 1],
  ['a row of a list', `<div style="height: 500px; overflow-y: auto">${WIDE}</div>`, 1],
  ['a part of the slide in view', slides(WIDE, ''), 1],
  ['the next slide', slides('', WIDE), 0],
  ['a strip that scrolls', `<div style="overflow-x: auto">${WIDE}</div>`, 0],
  ['a text that ends in dots', `<p style="overflow: hidden; text-overflow: ellipsis">${LONG}</p>`, 0],
])('beyond the edge: %s', async (_name, content, count) => {
  expect(await tooWide((await show(content)).page)).toHaveLength(count)
})

test.each([
  ['a picture that was taken away when it failed', '<img src="gone.png" onerror="this.remove()">'],
  ['a picture that is none', '<img src="words.png">'],
  ['a picture without an address', '<img src="">'],
  ['a background', '<style>p::after { content: "图"; background: url(words.png) }</style><p>'],
])('%s is broken', async (_name, content) => {
  expect(await (await show(content)).brokenPictures()).toHaveLength(1)
})
