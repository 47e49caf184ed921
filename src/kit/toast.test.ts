/*
 * Runs series of toast calls and reads shownToast after them, with a pointerdown on the window as
 * the user's act in between. Both tests share the module's one toast, so the second begins with
 * whatever the first left showing.
 */
import { expect, test } from 'vitest'
import { shownToast, toast } from './toast'

test('what the page tells isn’t said again by the requests that failed together with it', () => {
  toast.show('系统升级维护中')
  toast.withdraw('系统升级维护中')
  toast.show('系统升级维护中')
  toast.show('获取列表失败', { yields: true })
  expect(shownToast.value).toBeUndefined()
  toast.show('请选择地区')
  expect(shownToast.value?.text).toBe('请选择地区')
  dispatchEvent(new Event('pointerdown'))
  toast.show('系统升级维护中')
  expect(shownToast.value?.text).toBe('系统升级维护中')
})

test('a failed load takes no place of other news, unless the user has acted since', () => {
  toast.error('运单已冻结')
  toast.show('网络连接异常', { yields: true })
  expect(shownToast.value?.text).toBe('运单已冻结')
  dispatchEvent(new Event('pointerdown'))
  toast.show('网络连接异常', { yields: true })
  expect(shownToast.value?.text).toBe('网络连接异常')
})
