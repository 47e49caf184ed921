/*
 * Checks that a listener for late listings holds its refresh back while a load is running, and
 * refreshes once when that has ended.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { onLateListing, tellLateListing } from './late-change'

// `onNews` passes nothing on unless its page is shown.
vi.mock('@/kit/pages', () => ({ usePage: () => ({ shown: true }) }))

test('a late listing drops no answer that is on its way', async () => {
  const isLoading = ref(true)
  const refresh = vi.fn()
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  scope.run(() => onLateListing({ isLoading, refresh }))
  tellLateListing()
  await nextTick()
  expect(refresh).not.toHaveBeenCalled()
  isLoading.value = false
  await vi.waitFor(() => expect(refresh).toHaveBeenCalledOnce())
})
