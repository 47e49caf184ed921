import { computed, ref, shallowRef } from 'vue'
import { latest } from '@/async/latest'
import type { Coordinate } from '@/kit/map'
import { parseLocation } from '@/utils/coordinates'
import { withoutBlanks } from '@/utils/typed-text'
import { findRegionCenter } from '../lookup/geocoding'
import type { FoundPlace } from '../lookup/place'
import { findRegion } from '../lookup/resolve-region'
import { mapNameOf, selectionOf } from '../lookup/selected-region'
import { useAddressKeywordSearch } from '../lookup/useAddressKeywordSearch'
import type { MapMove } from '../pin-map/usePinAddress'
import type { RegionSelection } from '../regions/region-selection'
import { useStartLocation } from './useStartLocation'

export interface PickerStart {
  point?: Coordinate
  keyword: string
  /** Of the region to begin in. */
  name: string
  region: RegionSelection
  isNationwide: boolean
}

/** The map's point, the places listed under it and the one that is ticked, as searches, drags and taps move them. */
export function usePointPicker(start: PickerStart) {
  const point = shallowRef<Coordinate>()
  const region = shallowRef(start.region)
  const keyword = ref(withoutBlanks(start.keyword))
  const places = shallowRef<FoundPlace[]>([])
  const ticked = shallowRef<FoundPlace>()
  const isSearchMode = ref(false)

  /** What the list becomes once the places around `point` are known; without it, it stays. */
  let listAround: ((nearby: FoundPlace[]) => FoundPlace[]) | undefined

  function moveTo(to: Coordinate | undefined, list?: typeof listAround) {
    dropOlderWishes()
    listAround = list
    point.value = to
  }
  const showAround = (to?: Coordinate) => to && moveTo(to, nearby => nearby)

  const phone = useStartLocation(showAround)
  const regionCenter = latest(findRegionCenter, showAround)
  const regionUnderPin = latest(findRegion, found => found && (region.value = selectionOf(found)))
  const search = useAddressKeywordSearch(found => {
    setList(found)
    moveTo(parseLocation(found[0]?.location))
  })

  /** Cancels earlier requests, so that no late answer moves the map away from where the user has put it. */
  function dropOlderWishes() {
    for (const wish of [phone, regionCenter, regionUnderPin]) wish.forget()
    search.clearAddressSearch()
  }

  function setList(list: FoundPlace[], tick?: FoundPlace) {
    places.value = list
    ticked.value = tick
  }

  function searchBy(how: typeof search.searchWhileTyping) {
    dropOlderWishes()
    isSearchMode.value = Boolean(keyword.value)
    if (!keyword.value) return setList([])
    const [province, city = province] = region.value.codes
    how(keyword.value, { cityCode: start.isNationwide ? '' : city })
  }
  const searchNow = () => searchBy(search.searchAddressByKeyword)

  function type(text: string) {
    if (withoutBlanks(text) === keyword.value) return
    keyword.value = withoutBlanks(text)
    searchBy(search.searchWhileTyping)
  }

  function chooseRegion(chosen: RegionSelection) {
    type('')
    dropOlderWishes()
    region.value = chosen
    if (chosen.names.length) void regionCenter.run(mapNameOf(chosen.names))
  }

  function tick(place: FoundPlace) {
    ticked.value = place
    const others = (nearby: FoundPlace[]) => nearby.filter(({ location }) => location !== place.location)
    moveTo(parseLocation(place.location), nearby => [place, ...others(nearby)])
  }

  function onDragStart() {
    dropOlderWishes()
    isSearchMode.value = false
    // The pin leaves the ticked place, and the next one may be slow to come.
    ticked.value = undefined
  }

  function onMapMove({ source, adcode, nearby, formattedAddress }: MapMove) {
    if (source === 'locate') {
      dropOlderWishes()
      keyword.value = withoutBlanks(nearby[0]?.name || formattedAddress)
    }
    if (adcode) void regionUnderPin.run(adcode)
    const list = source === 'page' ? listAround?.(nearby) : nearby
    if (list?.length) setList(list, list[0])
  }

  if (start.point) showAround(start.point)
  else if (keyword.value) searchNow()
  else if (start.name && start.name !== '全国') void regionCenter.run(start.name)
  else void phone.run()

  /** The pin in the middle stands for the first place. */
  const markers = computed(() =>
    places.value
      .map(({ location }, id) => ({ ...parseLocation(location)!, id, number: id + 1, zIndex: id + 1 }))
      .slice(1),
  )
  const progressText = computed(() => search.searchingText.value || phone.progressText())

  return {
    point,
    region,
    keyword,
    places,
    ticked,
    markers,
    isSearchMode,
    progressText,
    isLocationRefused: phone.isRefused,
    type,
    searchNow,
    chooseRegion,
    tick,
    onDragStart,
    onMapMove,
  }
}
