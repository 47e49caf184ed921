/*
 * Reports visits to the waybill list and its tabs, with the time spent on each. Two stopwatches
 * run side by side, one for the page and one for the open tab. Showing the page starts both,
 * changing the tab restarts only the second, and hiding or unloading the page stops both.
 */
import { watch } from 'vue'
import { TRACK_PAGE_NAMES } from '@/features/goods/tracking'
import { onHide, onShow, onUnload } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { trackEvent } from '@/utils/track'

const PAGE_NAME = '舟衡货主_运单'

/** Tells when the list and each of its tabs show, and for how long. */
export function useListTracking(tabName: () => string) {
  const user = useUserStore()
  const who = () => ({
    shipper_id: user.userModel?.userBaseId ?? '',
    company_id: user.companyModel?.companyId ?? user.tokenInfoModel?.companyId ?? '',
  })

  function stay(label: () => string) {
    let begun: { label: string; at: number } | undefined
    return {
      begin: () => (begun = { label: label(), at: performance.now() }),
      end() {
        // Whole seconds, rounded down: 2.9 s is sent as 2, and a stay under one second isn't sent.
        const seconds = begun ? Math.floor((performance.now() - begun.at) / 1000) : 0
        if (seconds)
          trackEvent('cargo_stay_duration', { stay_duration: seconds, page_label: begun?.label, ...who() })
        // Makes a second `end` harmless, as when the page is hidden and then unloaded.
        begun = undefined
      },
    }
  }
  const onPage = stay(() => PAGE_NAME)
  const onTab = stay(tabName)

  let shownTab = ''
  function showTab() {
    // Remembered so that the watcher below can tell a tab already reported from a new one.
    shownTab = tabName()
    onTab.end()
    onTab.begin()
    trackEvent('waybill_tab_imp', { page_name: PAGE_NAME, ...who(), tab_name: shownTab })
  }

  function leave() {
    onTab.end()
    onPage.end()
  }

  onShow(() => {
    trackEvent('qhnhz_waybill_list', { page_name: TRACK_PAGE_NAMES.WAYBILL_LIST })
    trackEvent('qhnhz_waybill', { page_name: PAGE_NAME, ...who() })
    onPage.begin()
    showTab()
  })
  // A tab that another page has chosen was already reported when this page showed.
  watch(tabName, name => name !== shownTab && showTab())
  onHide(leave)
  onUnload(leave)
}
