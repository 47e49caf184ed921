import { computed, ref, shallowRef } from 'vue'
import { MapServiceRefusal, queryInputTips, queryPlaces } from '@/api/places/map-service'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { toast } from '@/kit/toast'
import { toFoundPlaces, type FoundPlace } from './place'

const TYPING_PAUSE = 500

interface SearchOptions {
  /** Region code of the city or province to look in first. */
  cityCode?: string
  /** What lies elsewhere comes along, after what lies in the city. */
  isEverywhere?: boolean
}

const eachOnce = (places: FoundPlace[]) => [...new Map(places.map(place => [place.id, place])).values()]

async function searchInputTips(keyword: string, city?: string) {
  return toFoundPlaces((await queryInputTips(keyword, city)).tips, tip => tip.district)
}

async function searchPlaces(keyword: string) {
  try {
    return toFoundPlaces((await queryPlaces(keyword)).pois, place => place.adname)
  } catch (error) {
    if (error instanceof MapServiceRefusal) return []
    throw error
  }
}

/** Finds places by a keyword: tips in the city, then tips in the whole country, then the place search. */
export function useAddressKeywordSearch(
  onAnswer?: (found: FoundPlace[]) => void,
  typingPause = TYPING_PAUSE,
) {
  const searchResults = shallowRef<FoundPlace[]>([])
  /** The search that was begun last. */
  const current = ref({ isWidened: false })

  async function find(keyword: string, city: string, isEverywhere = !city) {
    current.value = { isWidened: false }
    const mine = current.value
    const areas = isEverywhere && city ? [city, undefined] : [city]
    let found = eachOnce((await Promise.all(areas.map(area => searchInputTips(keyword, area)))).flat())
    if (found.length) return found
    mine.isWidened = true
    if (!isEverywhere) found = await searchInputTips(keyword)
    return found.length ? found : searchPlaces(keyword)
  }

  const search = latest(
    (asked: Promise<FoundPlace[]>) => asked,
    found => {
      searchResults.value = found
      onAnswer?.(found)
      if (!found.length) toast.show('未找到相关地址')
    },
  )

  /** For the newest text: begins the search that waits for a pause in the typing, or joins the one that runs. */
  let finishSearch: (() => Promise<FoundPlace[] | void>) | undefined

  /** At once, as after a paste. Never rejects, and tells the places to who asks for them, though their page has closed. */
  async function searchAddressByKeyword(
    keyword: string,
    { cityCode = '', isEverywhere }: SearchOptions = {},
  ) {
    if (!keyword.trim()) return clearAddressSearch()
    afterPause.cancel()
    const asked = find(keyword.trim(), cityCode.trim(), isEverywhere)
    const running = search
      .run(asked)
      .catch(error => {
        searchResults.value = []
        toast.show(error instanceof MapServiceRefusal ? '搜索失败，请重试' : '网络错误，请检查网络连接')
      })
      .then(() => asked.catch(() => {}))
    finishSearch = () => running
    return running
  }
  const afterPause = debounced(searchAddressByKeyword, typingPause)

  /** For each key that is pressed. */
  function searchWhileTyping(keyword: string, options?: SearchOptions) {
    if (!keyword.trim()) return clearAddressSearch()
    search.forget()
    finishSearch = () => searchAddressByKeyword(keyword, options)
    afterPause(keyword, options)
  }

  /** Also when the user has taken a result: no late answer brings the list back. */
  function clearAddressSearch() {
    afterPause.cancel()
    search.forget()
    finishSearch = undefined
    searchResults.value = []
  }

  /** To be shown beside the field, where it hinders nobody; empty while nothing runs. */
  const searchingText = computed(() => {
    if (!search.isRunning.value) return ''
    return current.value.isWidened ? '继续搜索中...' : '搜索中...'
  })

  return {
    searchResults,
    searchingText,
    searchAddressByKeyword,
    searchWhileTyping,
    finishSearch: async () => finishSearch?.(),
    /** What is listed for an older text gives way, and the newest is searched for at once. */
    dropOutdated() {
      void finishSearch?.()
      if (search.isRunning.value) searchResults.value = []
    },
    clearAddressSearch,
  }
}
