/*
 * Builds the rows that stand for marketing content at numbered places of the app, from fixed texts
 * and the address passed as `outsideUrl`. One function makes the banners, the text notices and, if
 * asked, the start advertisement; the other makes the popups of place 201. Both build fresh rows
 * on each call and keep no state. An id is the place times ten plus the row's index, so ids stay
 * unique as long as no place gets more than ten rows.
 */
import type { ResourcePositionItem } from '../../../src/api/marketing/resources'

/** The home tab, the "我的" tab and the account centre. */
const BANNER_PLACES = [202, 203, 208]
const HOME = 202
const ME = 203
const START = 200

/** Slots that the ad engine fills. */
export const HOME_SLOT = 'shipper-home-banner'
export const SPLASH_SLOT = 'shipper-splash'

/**
 * Keyed by place. The text itself ends up in `resourceUrl`, where a banner has the address of its
 * picture.
 */
const NOTICES = {
  209: '运单签收后请及时确认收货，以便司机尽快收到运费。',
  210: '货源信息越完整，司机报价越快。点击查看发货指南。',
  211: '平台不会以任何理由要求您向个人账户转账，请通过平台支付运费，谨防诈骗。',
}

/** Nothing in the app itself leads to these pages. */
const CAMPAIGNS = [
  { name: 'ladder', resourceTitle: '发货阶梯奖励', jumpUrl: '/subs/home/market/ladder-task/index' },
  { name: 'new-user', resourceTitle: '新人任务奖励', jumpUrl: '/subs/home/market/new-user-task/index' },
  { name: 'premium', resourceTitle: '精品专线活动', jumpUrl: '/subs/activity/premium-line/index' },
]

/** What the platform's marketing has put at the places of the app. */
export function listResources(outsideUrl: string, hasStartAds: boolean): ResourcePositionItem[] {
  // Place 202 needs picture files of its own: 'guide' becomes `tall-guide.png` there and
  // `guide.png` at 203 or 208.
  const picture = (place: number, name: string) =>
    `${outsideUrl}/assets/banners/${place === HOME ? 'tall-' : ''}${name}.png`
  // Spread into a row, this sets both jump fields together. The campaigns use `jumpType` 1 with a
  // path inside the app instead.
  const site = (route: string) => ({
    jumpType: 2,
    jumpUrl: `${outsideUrl}/h5/campaign/app/index.html#/pages/${route}/index`,
  })
  const slidesAt = (place: number) => [
    {
      resourceTitle: '发货指南',
      resourceUrl: picture(place, 'guide'),
      ...site('shipping-guide'),
      adBadge: 10,
    },
    {
      resourceTitle: '权益中心',
      resourceUrl: picture(place, 'benefits'),
      ...site('benefit-center/benefit-tab'),
      remark: '{"needLogin":1}',
    },
    {
      resourceTitle: '货物保障',
      resourceUrl: picture(place, 'guarantee'),
      ...site('cargo-guarantee'),
      adBadge: 10,
      remark: '{"needLogin":0}',
    },
    ...(place === ME ? CAMPAIGNS : []).map(({ name, ...campaign }) => ({
      ...campaign,
      resourceUrl: picture(place, name),
      jumpType: 1,
      remark: '{"needLogin":1}',
    })),
    { resourceFrom: 2, adSlotKey: place === HOME ? HOME_SLOT : 'shipper-banner' },
  ]

  // The slide is spread last so that it can override the defaults: the ad slot turns
  // `resourceFrom` from 1 into 2. Place 203 has three slides, three campaigns and the ad slot,
  // which gives the ids 2030 to 2036.
  const banners = BANNER_PLACES.flatMap(locationId =>
    slidesAt(locationId).map((slide, index) => ({
      id: locationId * 10 + index,
      locationId,
      resourceFrom: 1,
      resourceType: 10,
      priority: index,
      showSecond: 5,
      ...slide,
    })),
  )
  const notices = Object.entries(NOTICES).map(([place, resourceUrl]) => ({
    id: Number(place) * 10,
    locationId: Number(place),
    resourceFrom: 1,
    resourceTitle: '发货指南',
    resourceUrl,
    ...site('shipping-guide'),
  }))
  const startAds = [
    { resourceTitle: '发货指南', resourceUrl: picture(START, 'start-guide'), ...site('shipping-guide') },
    { resourceTitle: '货物保障', resourceUrl: picture(START, 'start-guarantee'), ...site('cargo-guarantee') },
    { resourceFrom: 2, adSlotKey: SPLASH_SLOT },
  ].map((ad, index) => ({
    id: START * 10 + index,
    locationId: START,
    resourceFrom: 1,
    resourceType: 10,
    showSecond: 3,
    canSkip: 1,
    adBadge: 10,
    ...ad,
  }))
  return [...banners, ...notices, ...(hasStartAds ? startAds : [])]
}

const POPUP_PLACE = 201
const URGENT = 210
const MARKETING = 240

/**
 * `name` chooses the picture and the page, and is taken out before the spread so that it doesn't
 * reach the answer.
 */
export const listDialogs = (outsideUrl: string): ResourcePositionItem[] =>
  [
    { name: 'notice', resourceTitle: '系统维护通知', moduleSubType: URGENT, jumpType: 0 },
    { name: 'guarantee', resourceTitle: '货物保障', moduleSubType: MARKETING, jumpType: 2, adBadge: 10 },
    { name: 'guide', resourceTitle: '发货指南', jumpType: 2 },
  ].map(({ name, ...dialog }, index) => ({
    id: POPUP_PLACE * 10 + index,
    locationId: POPUP_PLACE,
    resourceFrom: 1,
    resourceType: 10,
    resourceUrl: `${outsideUrl}/assets/popups/${name}.png`,
    jumpUrl: `${outsideUrl}/h5/campaign/app/index.html#/pages/${name === 'guide' ? 'shipping-guide' : 'cargo-guarantee'}/index`,
    ...dialog,
  }))
