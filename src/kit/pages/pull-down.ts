import { PullRefresh } from 'vant'
import 'vant/es/pull-refresh/style/index'
import { h, shallowRef, type Component } from 'vue'
import { usePage } from './hooks'
import { tell, type Page } from './page'

const refreshing = shallowRef<Page>()

/** Called by the page when it has loaded anew. */
export const stopPullDownRefresh = () => void (refreshing.value = undefined)

/** Pulling the page down asks it to load anew. */
export const withPullDown = (content: Component): Component => ({
  setup() {
    const page = usePage()
    const onRefresh = () => {
      refreshing.value = page
      tell(page, 'pullDownRefresh')
    }
    return () =>
      h(PullRefresh, { modelValue: refreshing.value === page, onRefresh }, { default: () => h(content) })
  },
})
