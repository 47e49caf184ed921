/*
 * Walks through whole conversations: asking, following up, reloading, the side menu, broken
 * replies, markup in replies and scrolling. A test tells the sandbox through `control` how the
 * next answers behave, then acts as the user and checks what the page shows. The order matters,
 * because an armed failure is meant for the request that comes next. `dictate` sets the text of a
 * reply, and `menuOf` works on the page that `openChat` returned.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { control } from '../app'
import { REFRESHED } from '../bad-day'
import { CHAT_PAGE, openChat } from './chat'

const REPORT = '给我一份运输简报'
const PRICES = '一口价和议价有什么区别？'
const LAST_WORDS = '拿不准时，可以先看发货页上的参考价。'

/**
 * The text is encoded, so line breaks and "&" inside it survive, while `more` is appended raw as
 * further parameters: dictate('a&b', 'stall=1') asks for reply?text=a%26b&stall=1.
 */
const dictate = (text: string, more = '') => control(`reply?text=${encodeURIComponent(text)}&${more}`)

/**
 * Zero means that the thread stands at its end: 1000 high, scrolled by 400, with 600 visible gives
 * 0. Rounding is needed because scrollTop can be a fraction.
 */
const distanceToEnd = (thread: Locator) =>
  thread.evaluate(({ scrollHeight, scrollTop, clientHeight }) =>
    Math.round(scrollHeight - scrollTop - clientHeight),
  )

/** The conversations in the side menu. */
function menuOf({ page, tap }: Awaited<ReturnType<typeof openChat>>) {
  const row = (title: string) =>
    page.getByRole('dialog', { name: '小衡AI' }).getByRole('button', { name: title })
  async function choose(title: string, action: string) {
    // Holding the row for 700 ms makes this a long press, which brings up the actions; a short tap
    // opens the conversation instead.
    await row(title).click({ delay: 700 })
    await tap(action, 'menuitem')
  }
  return { row, choose }
}

test('a question is answered and followed up, and the conversation is back after a reload', async () => {
  const { page, see, tap, gone, replies, answered, open, reload } = await openChat('?funcId=42')
  const addresses: string[] = []
  // Collects the gateway addresses from here on, so that the check further down can prove that the
  // funcId of the page went along with each of them.
  page.on('request', request => request.url().includes('/ai-gateway/') && addresses.push(request.url()))
  await see('智能助手小衡')
  await see('猜你想问')

  await control('reply?stall=1000&after=0')
  await tap('运输简报', 'link')
  await see('正在思考中')
  await answered()
  expect(await replies.getByRole('columnheader').allInnerTexts()).toContain('运单号')

  const followUp = page.getByRole('group', { name: '继续提问' }).getByRole('button', { name: PRICES })
  // The wait for the request starts together with the tap; started afterwards, it could miss a
  // request that had already gone out.
  const [asked] = await Promise.all([page.waitForRequest(/chat\/stream/), followUp.tap()])
  expect(asked.postDataJSON()).toMatchObject({
    sessId: expect.stringMatching(/^sess_/),
    messages: [{ type: 'text', content: PRICES }],
    extInfo: { freshSession: false, suggestion: { source: 'FOLLOWUP', position: 0 } },
  })
  await see(LAST_WORDS)
  await answered()
  // Two replies have come by now, yet only one group of follow-up questions may remain.
  expect(await page.getByRole('group', { name: '继续提问' }).count()).toBe(1)
  expect(addresses.filter(address => !address.includes('funcId=42'))).toEqual([])

  await reload()
  await page.locator('[data-route]').first().waitFor()
  await open(CHAT_PAGE)
  await see(REPORT)
  await see(LAST_WORDS)
  await gone('猜你想问')
})

test('conversations are opened, pinned, renamed and deleted in the side menu', async () => {
  // Suggestions that can't be had must not keep the rest of the page from working.
  await control('fail?path=/suggestions&status=500')
  const app = await openChat()
  const { page, see, tap, gone, back } = app
  const { row, choose } = menuOf(app)
  await see('帮我查最近的货源')

  await tap('打开导航')
  await row('回单押金').tap()
  await see('确认收到回单')
  await tap('打开导航')
  await choose('卸货比装货少', '置顶')
  await see('已置顶')
  await page.getByRole('region', { name: '置顶' }).getByText('卸货比装货少').waitFor()

  // The answer of this one is lost.
  await control('fail?path=/sessions/&lose=1')
  await choose('回单押金', '重命名')
  // The new name is typed in two halves with a composing Enter between them. If that Enter
  // submitted the name, it would lack "解决", and the later steps that look for "已解决" would find no
  // row.
  await page.keyboard.type('（已')
  // So Safari tells of the key that only chose a word.
  await page.locator(':focus').dispatchEvent('keydown', { key: 'Enter', keyCode: 229 })
  await page.keyboard.type('解决）')
  await page.keyboard.press('Enter')
  await see(REFRESHED)

  await control('fail?path=/sessions/&status=500')
  // The armed failure is used up by the first round, so the same steps give the error first and
  // the deletion second.
  for (const news of ['删除失败，请稍后重试', '已删除']) {
    await choose('已解决', '删除')
    await see('删除会话？')
    await tap('确定')
    await see(news)
  }
  await row('已解决').waitFor({ state: 'detached' })
  await back()
  await see('猜你想问')

  // The call for the list is armed to fail, yet the rows from before must still show when the menu
  // opens.
  await control('fail?path=/sessions&status=500')
  await tap('打开导航')
  await row('卸货比装货少').waitFor()
  await tap('运单查询')
  await tap('打开导航')
  await see('暂无历史对话')
  await gone('置顶')
})

test('a reply that breaks keeps what came, and no question has to be typed twice', async () => {
  const { see, tap, gone, ask, replies, answered, page } = await openChat()
  await control('reply?break=1')
  await ask(PRICES)
  await see('回复中断，内容可能不完整')
  await see('由谁定价')

  await control('reply?error=服务繁忙&after=0')
  await tap('重试')
  await see('服务繁忙')
  await see('未收到回复')
  await tap('重试')
  await see(LAST_WORDS)
  await answered()
  // Three attempts leave two articles, so a retry takes the place of the failed reply and doesn't
  // add another one.
  expect(await page.getByRole('article').count()).toBe(2)

  // The long stall leaves time to stop the reply by hand. A reply that the user stopped must not
  // be reported as broken, which the last check of this test covers.
  await dictate('停下之前。\n\n停下之后。', 'stall=15000&after=1')
  await ask('慢慢说')
  await see('停下之前')
  await tap('停止生成')
  await ask('天气怎么样')
  await replies.getByText('我只认得这些问题').waitFor()
  await gone('回复中断，内容可能不完整')
})

test('a reply can neither run code nor style the app, and its links open as what they are', async () => {
  const { page, ask, replies, answered, tap, see, back, route } = await openChat()
  await dictate(
    [
      '<div style="position:fixed;inset:0" onclick="alert(1)">盖住</div>\n',
      '前<script>alert(1)</script><img src=x onerror=alert(1)>后 class="a"\n',
      '[脚本](javascript:alert(1)) ![图](data:image/svg+xml,x)\n',
      '[电话](tel:110) [本页](#a) [没有](/no/page) [页面](/subs/settings/index)\n',
      '| 居中 |\n| :-: |\n| 一 |',
    ].join('\n'),
  )
  await ask('说点什么')
  await answered()
  const text = replies.locator('.markdown')
  await text.getByRole('cell').waitFor()
  // Even [src] must be absent, so images are dropped altogether, not just their handlers.
  expect(await text.locator('script, [style], [onclick], [onerror], [src]').count()).toBe(0)
  // Here class="a" is plain text outside a tag and has to stay; the javascript: link keeps its
  // words but is missing from the links listed below.
  expect(await text.innerText()).toMatch(/后 class="a"\s+脚本/)
  expect(await text.getByRole('columnheader').getAttribute('align')).toBe('center')
  await expect.poll(() => text.getByRole('link').allInnerTexts()).toEqual(['电话', '本页', '没有', '页面'])
  await tap('电话', 'link')
  await tap('没有', 'link')
  await see('页面不存在')
  await tap('页面', 'link')
  await expect.poll(route).toBe('/subs/settings/index')
  await back()

  await ask('我的数据会怎样使用？')
  await page.getByRole('link', { name: '隐私政策' }).waitFor()
  await answered()
  await tap('隐私政策', 'link')
  await expect.poll(route).toContain('web-view')
})

test('a long conversation opens at its end, and follows a reply until the user scrolls up', async () => {
  // Two messages belong to one question and its reply, so 200 messages end with the 100th
  // question.
  await control('long-talk?messages=200')
  const { page, see, ask, answered } = await openChat()
  const thread = page.getByRole('log')
  await see('第 100 车到哪了？')
  await expect.poll(() => distanceToEnd(thread)).toBe(0)

  await dictate('一段很长的回复。\n\n', 'times=60&stall=3000')
  await ask('再说说')
  // nth counts from zero, so this is the 29th of 60 paragraphs: the end is measured once the reply
  // has grown, not just as it starts.
  await page.getByText('一段很长的回复。').nth(28).waitFor()
  await expect.poll(() => distanceToEnd(thread)).toBe(0)
  const place = await thread.evaluate(element => (element.scrollTop -= 300))
  await answered()
  // A precision of -1 allows a difference of less than 5 pixels, so the reply may go on growing
  // but must not move the view.
  expect(await thread.evaluate(element => element.scrollTop)).toBeCloseTo(place, -1)

  await expect
    .poll(
      async () => {
        // Each try scrolls to the top again, since older messages are loaded in steps until the
        // first question is there.
        await thread.evaluate(element => (element.scrollTop = 0))
        return page.getByText('第 1 车到哪了？').count()
      },
      { timeout: 20_000 },
    )
    .toBe(1)
})

test('an open conversation that was deleted without an answer is closed, so that questions go on', async () => {
  const app = await openChat()
  const { see, tap, ask, gone, back, settled } = app
  const { row, choose } = menuOf(app)
  await tap('打开导航')
  await row('回单押金').tap()
  await see('确认收到回单')
  await tap('打开导航')
  await settled()
  await choose('回单押金', '删除')
  // Armed only after the menu and its question are open, because an earlier request to this path
  // would use up the loss meant for the deletion.
  await control('fail?path=/sessions/&lose=1')
  await tap('确定')
  await see(REFRESHED)
  await row('回单押金').waitFor({ state: 'detached' })
  await back()
  await gone('确认收到回单')
  await ask(PRICES)
  await see(LAST_WORDS)
})
