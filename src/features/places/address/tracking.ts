import { trackEvent } from '@/utils/track'

/** Choosing an address goes on, whatever becomes of its report. */
function track(event: string) {
  try {
    trackEvent(event)
  } catch (error) {
    console.warn(`[address-selector-track] ${event} failed`, error)
  }
}

export const trackAddressBookClick = () => track('cargo_address_book_click')
export const trackCommonAddressDropdownImp = () => track('cargo_common_address_dropdown_imp')
