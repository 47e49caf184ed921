import {
  onLoad,
  onShareAppMessage,
  onShareTimeline,
  reLaunch,
  type PageAddress,
  type Query,
} from '@/kit/pages'
import { decodeQuery } from '@/utils/routes/decode-query'
import { useShareStore } from './share-store'

const SHARE_REDIRECT_PAGE = '/pages/share-redirect/index'
const TIMELINE_KEYS = ['from', 'path', 'code', 'shareCode', 'targetPath']
const INVITATION = '司机师傅您好，邀请您接单'

const escaped = (value: string) => value.replace(/[&=#%]/g, encodeURIComponent)

/** What tells the redirect page of the goods source that is being shared. */
function sharedQuery() {
  const { shared } = useShareStore()
  const code = escaped(shared?.identifyCode ?? '')
  return shared?.opensSearch ? `shareCode=${code}&targetPath=/subs/home-goods/search/index` : `code=${code}`
}

const buildSharePath = () => `${SHARE_REDIRECT_PAGE}?${sharedQuery()}`
const buildShareTimelineQuery = () => `from=timeline&path=${SHARE_REDIRECT_PAGE}&${sharedQuery()}`

/** Where a link from the timeline leads. Anybody can write one, so it opens no other page and hands on nothing else. */
export function timelineTarget(written: Query): PageAddress | undefined {
  const query = decodeQuery(written)
  if (query.from !== 'timeline' || query.path !== SHARE_REDIRECT_PAGE) return undefined
  const pairs = Object.entries(query).filter(([key]) => TIMELINE_KEYS.includes(key))
  return `${SHARE_REDIRECT_PAGE}?${pairs.map(([key, value]) => `${key}=${escaped(value)}`).join('&')}`
}

/** For a page that shares goods sources. The timeline's links come back to it, and are passed on. */
export function useShareLinks(ownPath: string) {
  onShareAppMessage(async ({ from }) => {
    if (from === 'menu') return { title: '邀请您一起发货', path: ownPath }
    const { shared } = useShareStore()
    return {
      title: INVITATION,
      path: buildSharePath(),
      imageUrl: await (shared?.chatCard ?? shared?.poster)?.draw(),
    }
  })
  onShareTimeline(() => ({
    title: INVITATION,
    query: buildShareTimelineQuery(),
    imageUrl: useShareStore().shared?.poster.path,
  }))
  onLoad(query => {
    const target = timelineTarget(query)
    return target && reLaunch(target)
  })
}
