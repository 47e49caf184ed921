import { onLoad, onShareAppMessage, onShareTimeline, reLaunch, type Query } from '@/kit/pages'
import { decodeQuery } from '@/utils/decode-query'
import { asText } from '@/utils/text'
import { useShareStore } from './share-store'

const SHARE_REDIRECT_PAGE = '/pages/share-redirect/index'
const TIMELINE_KEYS = ['from', 'path', 'code', 'shareCode', 'targetPath']
const INVITATION = '司机师傅您好，邀请您接单'

const escaped = (value: string) => value.replace(/[&=#%]/g, encodeURIComponent)

/** What tells the redirect page of the goods source that is being shared. */
function sharedQuery() {
  const { shareGoodsModel, isGoodsCodeShare, shareStyle } = useShareStore()
  const code = escaped(asText(shareGoodsModel.numIdentCode))
  return isGoodsCodeShare && shareStyle === '20'
    ? `shareCode=${code}&targetPath=/subs/home-goods/search/index`
    : `code=${code}`
}

export const buildSharePath = () => `${SHARE_REDIRECT_PAGE}?${sharedQuery()}`
export const buildShareTimelineQuery = () => `from=timeline&path=${SHARE_REDIRECT_PAGE}&${sharedQuery()}`

/** Where a link from the timeline leads. Anybody can write one, so it opens no other page and hands on nothing else. */
export function timelineTarget(written: Query) {
  const query = decodeQuery(written)
  if (query.from !== 'timeline' || query.path !== SHARE_REDIRECT_PAGE) return undefined
  const pairs = Object.entries(query).filter(([key]) => TIMELINE_KEYS.includes(key))
  return `${SHARE_REDIRECT_PAGE}?${pairs.map(([key, value]) => `${key}=${escaped(value)}`).join('&')}`
}

/** For a page that shares goods sources. The timeline's links come back to it, and are passed on. */
export function useShareLinks(ownPath: string) {
  const share = useShareStore()
  const picture = (usual: string) => (share.isGoodsCodeShare ? share.goodsCodePainterImg : usual)

  onShareAppMessage(({ from }) =>
    from === 'menu'
      ? { title: '邀请您一起发货', path: ownPath }
      : { title: INVITATION, path: buildSharePath(), imageUrl: picture(share.wxShareImage) },
  )
  onShareTimeline(() => ({
    title: INVITATION,
    query: buildShareTimelineQuery(),
    imageUrl: picture(share.posterPainterImg),
  }))
  onLoad(query => {
    const target = timelineTarget(query)
    return target && reLaunch(target)
  })
}
