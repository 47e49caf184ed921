/*
 * Gathers the ways to fill one address into a single reactive object: a whole address handed in, a
 * place found by the finder, typed detail, or the contact details parsed from a text. They all
 * write to that same object, and the short name is adjusted along the way.
 */
import { reactive } from 'vue'
import type { Address } from '@/features/places/address/address'
import type { ContactAddressParseResult } from '@/features/places/contact-text/parse'
import { usePlaceFinder } from '@/features/places/editor/usePlaceFinder'
import { useUnitChoice } from '@/features/places/editor/useUnitChoice'
import { toast } from '@/kit/toast'
import type { Opening } from './opening'
import { useShortName } from './useShortName'

const TYPING_PAUSE = 300

/** The address on the page, and the ways to fill it. */
export function useAddressForm(opening: Opening, first: Address) {
  const { side, hasUnit, hasShortName } = opening
  const address = reactive(first)
  const shortName = useShortName(address)
  const { chooseUnit, matchUnit } = useUnitChoice(address)

  /** A short name with a row of its own is kept; typed behind the detail, it only helps to find the place. */
  const settleName = hasShortName ? shortName.settle : shortName.forget

  function setAddress(whole: Address) {
    finder.setAddress(whole)
    settleName()
  }

  const finder = usePlaceFinder(address, {
    typingPause: TYPING_PAUSE,
    onPlace() {
      settleName()
      toast.success('地址已选择')
    },
  })

  function typeDetail(text: string) {
    address.shortName = ''
    // Without a row for the name, emptying the detail settles it, so a blank typed name gives way
    // to the place's own.
    if (!text && !hasShortName) shortName.settle()
    finder.typeDetail(text)
  }

  async function fillFromText({ name, phone, addressDetail, orgName }: ContactAddressParseResult) {
    const hasContact = opening.hasContact && Boolean(name || phone)
    const unitName = hasUnit ? orgName : ''
    // A text with only a phone number keeps the contact name that is there, and the other way
    // round.
    if (hasContact)
      Object.assign(address, { contact: name || address.contact, phone: phone || address.phone })
    if (addressDetail) {
      address.shortName = ''
      finder.pasteDetail(addressDetail)
    }
    if (unitName) await matchUnit(unitName)
    // Tells whether the text held anything this page can use, not whether a unit was matched.
    return hasContact || Boolean(addressDetail || unitName)
  }

  const openMap = () => finder.openMap({ pageType: side, mapDetailPrefill: true })
  return { address, shortName, finder, setAddress, chooseUnit, typeDetail, fillFromText, openMap }
}
