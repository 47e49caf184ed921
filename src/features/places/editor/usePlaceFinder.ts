import { computed, ref } from 'vue'
import { latest } from '@/async/latest'
import { within } from '@/async/within'
import { toast } from '@/kit/toast'
import { cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH, pointOf, type Address } from '../address/address'
import type { MapPoint, Place, Region } from '../lookup/place'
import { resolveAddressRegion } from '../lookup/resolve-region'
import { useAddressKeywordSearch } from '../lookup/useAddressKeywordSearch'
import { askMapPoint, type MapOpening } from '../point-picker/ask-map-point'
import { confirmRegionChange, isAddressRegionChanged } from './region-change'

/** In ms. A search that takes longer holds up nobody who wants to save. */
const PATIENCE = 5000

interface FinderOptions {
  /** The address keeps its id when it moves: it stands for the same entry or stop. */
  keepsId?: boolean
  /** As on the older page: text and point don't erase each other, and another region needs no consent. */
  isLenient?: boolean
  /** In ms, before a typed detail is searched for. */
  typingPause?: number
  onPlace?: (place: Place) => void
}

/** The ways in which a form's address gets its place: a region, a typed detail, a suggestion, the map. */
export function usePlaceFinder(
  address: Address,
  { keepsId, isLenient, typingPause, onPlace }: FinderOptions = {},
) {
  const search = useAddressKeywordSearch(undefined, typingPause)
  const lookup = latest(
    async (point: MapPoint) => {
      const { shortName: before } = address
      const place = await resolveAddressRegion(point)
      // What the user has called it meanwhile stays.
      return place && address.shortName !== before ? { ...place, shortName: address.shortName } : place
    },
    place => {
      if (place) void offerPlace(place)
      else toast.show('请重新选择地址')
    },
  )

  /** Somebody is at a field that the suggestions would hide. */
  const isElsewhere = ref(false)

  /** A street's name says little without the chosen city, which may still be that of the old address. */
  const chosenCityFirst = () => ({ cityCode: address.city || address.province, isEverywhere: true })

  /** Nothing of the last point stays, and no late answer brings it back. */
  function dropPoint() {
    lookup.forget()
    Object.assign(address, {
      id: keepsId ? address.id : '',
      longitude: '',
      latitude: '',
      street: '',
      streetName: '',
    })
  }

  /** The detail that the point stands for, while another is typed. */
  let located: string | undefined

  function replacePoint(change: Partial<Address>) {
    search.clearAddressSearch()
    dropPoint()
    Object.assign(address, change)
    located = undefined
  }

  const setRegion = (region: Region) =>
    replacePoint(isLenient ? region : { ...region, detail: '', shortName: '' })

  function setDetail(text: string) {
    isElsewhere.value = false
    located ??= address.detail
    if (isLenient) lookup.forget()
    else dropPoint()
    address.detail = cutText(text, MAX_DETAIL_LENGTH)
  }

  function setPlace(place: Place) {
    replacePoint({ ...place, detail: cutText(place.detail.trim(), MAX_DETAIL_LENGTH) })
    onPlace?.(place)
  }

  /** Asks first when it lies in another city or district. Whoever declines has to choose anew. */
  async function offerPlace(place: Place) {
    const needsConsent = !isLenient && isAddressRegionChanged(address, place)
    if (!needsConsent || (await confirmRegionChange(address, place))) setPlace(place)
    else replacePoint({ detail: '' })
  }

  return {
    suggestions: computed(() => (isElsewhere.value ? [] : search.searchResults.value)),
    /** For `v-on` of the fields that give way to the suggestions: late ones wait until these are left. */
    restListeners: {
      focusin: () => void (isElsewhere.value = true),
      focusout: ({ currentTarget, relatedTarget }: FocusEvent) =>
        void (isElsewhere.value = (currentTarget as Node).contains(relatedTarget as Node | null)),
    },
    searchingText: computed(() => (lookup.isRunning.value ? '加载中...' : search.searchingText.value)),
    /** Places that are listed for an older detail don't keep anybody from saving: the newest is searched for then. */
    dropOutdated: () => void (pointOf(address) && search.dropOutdated()),
    /** Whether places are listed for the typed detail. One that has kept an older point is searched for first. */
    async needsChoice() {
      const found = pointOf(address)
        ? await within(PATIENCE, search.finishSearch()).catch(console.warn)
        : search.searchResults.value
      isElsewhere.value = false
      return Boolean(found?.length)
    },
    setRegion,
    setPlace,
    offerPlace,
    offerPoint: (point: MapPoint) => lookup.run(point),
    /** Takes over a whole address, as from the address book. */
    setAddress: (whole: Address) => replacePoint(whole),
    typeDetail(text: string) {
      setDetail(text)
      // Typed back to what it was, it needs no other place.
      if (pointOf(address) && address.detail === located) search.clearAddressSearch()
      else search.searchWhileTyping(address.detail, chosenCityFirst())
    },
    pasteDetail(text: string) {
      setDetail(text)
      void search.searchAddressByKeyword(address.detail, chosenCityFirst())
    },
    async openMap(opening?: MapOpening) {
      const point = await askMapPoint(address, opening)
      if (point) await lookup.run(point)
    },
  }
}
