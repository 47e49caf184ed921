/*
 * Adds, edits, finds and picks the contacts and units of the address book. `openList` opens a list
 * or an editor directly and adds finders for text boxes and rows. One test replaces the browser's
 * contacts with its own, as the browser that runs the tests offers none.
 */
import { expect, test } from 'vitest'
import { control, keepTapGuard, openApp } from '../app'
import { typeInto } from '../typing'

const CONTACTS = '/subs/user/tel-dict/index'
const UNITS = '/subs/user/recv-send-loc-inst/index'

async function openList(path: string) {
  const app = await openApp({ as: 'owner', path })
  return {
    ...app,
    field: (name: string) => app.page.getByRole('textbox', { name }),
    card: (text: string) => app.page.getByRole('article').filter({ hasText: text }),
  }
}

test('the first report contact becomes the default, is saved once, and stays the default through an edit', async () => {
  keepTapGuard()
  const { page, tap, see, gone, field, card, route } = await openList(`${CONTACTS}?tag=1`)
  await tap('添加联系人')
  // Sent with nothing filled in, so that both messages have to show at once.
  await tap('确定')
  await see('姓名请输入2-20个字符，不支持表情符号等')
  await see('请输入正确的手机号码')
  await typeInto(field('联系人姓名'), '夜班调度')
  await typeInto(field('手机号'), '13912345678')
  await tap('确定')
  await see('请至少选择一个标签')
  await tap('报号联系人', 'checkbox')

  await control('fail?path=tel-dict/create&delay=400')
  // The answer is delayed by 400 ms, so the second click arrives while the first save is still
  // under way.
  await page.getByRole('button', { name: '确定' }).dblclick()
  await see('添加成功')
  expect(await route()).toBe(CONTACTS)
  // Nobody has asked for a default: the first contact with this tag becomes it.
  await card('夜班调度').getByText('报号｜默认').waitFor()

  await card('夜班调度').getByText('编辑').tap()
  // Only the name changes; the row must still carry its default mark when it comes back.
  await typeInto(field('联系人姓名'), '白班调度')
  await tap('确定')
  await card('白班调度').getByText('报号｜默认').waitFor()
  await card('白班调度').getByText('删除').tap()
  await tap('确定')
  await gone('白班调度')
})

test('digits search the numbers, and an emptied box shows everybody again', async () => {
  const { tap, fill, see, gone } = await openList(CONTACTS)
  await see('周立群')
  await fill('联系人姓名/手机号', '150618')
  await tap('搜索')
  await gone('周立群')
  await see('钱慧')
  // Brings everybody back without another tap on the search button.
  await fill('联系人姓名/手机号', '')
  await see('周立群')
})

test('the phone’s contacts fill the editor, where the phone has any', async () => {
  const { page, tap, see, field } = await openList('/subs/user/tel-dict/add/index')
  await tap('通讯录')
  await see('当前环境不支持访问通讯录')

  await page.evaluate(() => {
    // Stands in for the phone's own picker. The country code, hyphen and spaces have to go: `+86
    // 138-0013 8000` becomes 13800138000.
    const select = async () => [{ name: ['张三'], tel: ['+86 138-0013 8000'] }]
    Object.assign(navigator, { contacts: { select } })
  })
  await tap('通讯录')
  await page.getByText('张三').tap()
  await expect.poll(() => field('手机号').inputValue()).toBe('13800138000')
  expect(await field('联系人姓名').inputValue()).toBe('张三')
})

test('a unit needs a name and a whole credit code; those beyond the first page can be reached', async () => {
  const { page, tap, see, field } = await openList(UNITS)
  await tap('添加单位')
  // Has 17 characters, one fewer than a whole credit code; the one typed later has all 18.
  await typeInto(field('统一社会信用代码'), '91320583ma0006100')
  await tap('确定')
  await see('请输入单位名称')
  await see('请输入正确的统一社会信用代码')
  await typeInto(field('单位名称'), '常熟虞峰建材有限公司')
  await typeInto(field('统一社会信用代码'), '91320583ma00061009')
  await tap('确定')
  await see('添加成功')
  await see('91320583ma00061009')
  await expect
    .poll(async () => {
      // Scrolls to the end again at each poll, since every page that loads makes the list longer
      // and moves its end down.
      await page.locator('.paged-list').evaluate(box => box.scrollTo(0, box.scrollHeight))
      return page.getByText('长沙湘麓路桥有限公司').count()
    })
    .toBe(1)
})

test.each([
  [`${CONTACTS}?mode=select&source=reportContactPhone`, '昆山调度室'],
  [`${UNITS}?mode=select&hideAdd=1`, '江阴澄砂建材经营部'],
])('%s closes with the row that is chosen', async (path, name) => {
  const { page, gone } = await openList(path)
  await page.getByRole('button', { name }).tap()
  // The name goes away with the list, which shows that the choice has closed it.
  await gone(name)
})
