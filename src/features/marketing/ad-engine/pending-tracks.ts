/*
 * Keeps a list of events in storage, oldest first. Adding and taking both read through `load`,
 * which leaves out malformed entries and those half an hour old or older.
 */
import { storage } from '@/kit/storage'
import { isRecord } from '@/utils/records'
import type { EventProperties } from '@/utils/track/properties'

interface PendingTrack {
  eventType: string
  eventData: EventProperties
  bufferedAt: number
}

const KEY = 'tarko_pending_tracks_v1'
const PENDING_TRACK_LIMIT = 20
const PENDING_TRACK_MAX_AGE_MS = 30 * 60_000

const isFresh = (entry: unknown): entry is PendingTrack =>
  isRecord(entry) &&
  typeof entry.eventType === 'string' &&
  isRecord(entry.eventData) &&
  typeof entry.bufferedAt === 'number' &&
  Date.now() - entry.bufferedAt < PENDING_TRACK_MAX_AGE_MS

function load() {
  const stored = storage.get(KEY)
  return Array.isArray(stored) ? stored.filter(isFresh) : []
}

/** Events that wait on the phone for somebody to take them. */
export const pendingTrackStore = {
  // The end of the list is kept, so a 21st event pushes out the oldest.
  append: (entry: PendingTrack) => void storage.set(KEY, [...load(), entry].slice(-PENDING_TRACK_LIMIT)),
  takeAll() {
    const entries = load()
    // Removed once read, so that no event is handed out twice.
    storage.remove(KEY)
    return entries
  },
}
