import { orNothing } from '@/async/or-nothing'
import { keepFile, removeKeptFile } from '@/kit/kept-files'
import { readRecord, storage } from '@/kit/storage'
import { DAY, formatDate } from '@/utils/dates'
import { isRecord } from '@/utils/records'
import { globalTracker } from '@/utils/track'
import { fetchAdResources, type AdResource } from '../ad-resources'
import { isEngineSlot, loadEngineAds } from '../engine-slots'

export interface SplashEntry {
  item: AdResource
  /** Of its picture or video on the phone. */
  localPath?: string
}

const LOCATION = 200
const DATE_KEY = 'start-advertisement-date'
const ENTRY_KEY = 'start-advertisement-data'
const INDEX_KEY = 'start-advertisement-index'
/** The list of a stream's parts, which is played live. */
const PLAYLIST = /\.(m3u8|mpd)($|[?#])/i

const removeFileOf = (entry?: SplashEntry) => entry?.localPath && removeKeptFile(entry.localPath)

function readEntry(): SplashEntry | undefined {
  const { item, localPath } = readRecord<SplashEntry>(ENTRY_KEY) ?? {}
  return item && isRecord(item) && typeof (localPath ?? '') === 'string' ? { item, localPath } : undefined
}

function readIndex() {
  const index = Number(storage.get(INDEX_KEY))
  return Number.isInteger(index) && index >= 0 ? index : 0
}

function startOverEachDay() {
  const today = formatDate(new Date(), DAY)
  if (storage.get(DATE_KEY) === today) return
  void removeFileOf(readEntry())
  storage.remove(ENTRY_KEY)
  storage.set(INDEX_KEY, 0)
  storage.set(DATE_KEY, today)
}

const prefetches = new Map<string, Promise<AdResource[]>>()

/** The engine's ad that is ready to show; the first call only fetches one for the next start. */
export async function prepareEco(item: AdResource) {
  const { adSlotKey, id } = item
  if (!adSlotKey) return undefined
  if (!prefetches.has(adSlotKey)) {
    globalTracker.track('sdk_prerequest_qz', { adSlotKey, fsrc_id: id })
    prefetches.set(
      adSlotKey,
      loadEngineAds(item).finally(() => prefetches.delete(adSlotKey)),
    )
  }
  return (await prefetches.get(adSlotKey))?.[0]
}

async function download(item: AdResource) {
  if (isEngineSlot(item)) return void (await prepareEco(item))
  return item.resourceUrl && !PLAYLIST.test(item.resourceUrl) ? keepFile(item.resourceUrl) : undefined
}

/**
 * Offers what the last start has prepared, else the day's next item live, and prepares the one after it. `offer` gives
 * false when it is too late for it: then that item keeps its turn.
 */
export async function prepareStartup(offer: (entry: SplashEntry) => false | Promise<unknown>) {
  startOverEachDay()
  const stored = readEntry()
  let index = readIndex()
  let offered = stored && offer(stored)

  const list = await orNothing(
    fetchAdResources({ locationId: [LOCATION] }, { tracksVisible: false }),
    '[开屏] 刷新列表失败，保留原缓存和下标',
  )
  if (!list?.length || offered === false) return
  const within = (place: number) => (place < list.length ? place : 0)
  if (!stored) {
    index = within(index)
    offered = offer({ item: list[index] })
  }

  const next = within(offered ? index + 1 : index)
  const localPath = await orNothing(download(list[next]), '[开屏] 预加载失败，仍保存下一条配置')
  storage.set(ENTRY_KEY, { item: list[next], localPath })
  storage.set(INDEX_KEY, next)
  await offered
  await removeFileOf(stored)
}
