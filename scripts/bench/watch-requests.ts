import type { CDPSession } from 'playwright-core'

export interface Trip {
  url: string
  /** "Script", "Stylesheet", "Fetch", "Image"… */
  type: string
  /** In ms since 1970, as the page tells the time. */
  begun: number
  ended: number
}

/** Notes each request that goes over the network; what a cache answers costs no round trip. */
export async function watchTrips(devTools: CDPSession) {
  const trips = new Map<string, Trip>()
  let clock = 0
  const end = ({ requestId, timestamp }: { requestId: string; timestamp: number }) => {
    const trip = trips.get(requestId)
    if (trip) trip.ended = timestamp * 1000 + clock
  }
  devTools.on('Network.requestWillBeSent', ({ requestId, request, type = '', timestamp, wallTime }) => {
    clock = (wallTime - timestamp) * 1000
    if (request.url.startsWith('http'))
      trips.set(requestId, { url: request.url, type, begun: wallTime * 1000, ended: Infinity })
  })
  devTools.on('Network.requestServedFromCache', ({ requestId }) => trips.delete(requestId))
  devTools.on('Network.responseReceived', ({ requestId, response }) => {
    if (response.fromDiskCache || response.fromServiceWorker) trips.delete(requestId)
  })
  devTools.on('Network.loadingFinished', end)
  devTools.on('Network.loadingFailed', end)
  await devTools.send('Network.enable')
  return () => [...trips.values()]
}

/** Advertisements, figures for the analysts and pictures: nothing waits for them. */
const isBeside = ({ type, url }: Trip) =>
  type === 'Image' || /\/(analytics|tarnwel-engine|rdk-marketing-resource|ip$)/.test(url)

/**
 * How many round trips stand in series before an answer: the longest row that ends with it, each begun when the one
 * before had ended.
 */
export function countInSeries(trips: Trip[], { begun }: Trip) {
  const before = trips
    .filter(trip => !isBeside(trip) && trip.ended <= begun)
    .sort((one, other) => one.ended - other.ended)
  let count = 1
  let free = 0
  for (const trip of before)
    if (trip.begun >= free) {
      count++
      free = trip.ended
    }
  return count
}
