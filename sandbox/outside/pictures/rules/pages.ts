/*
 * Pairs the paths of page backgrounds, headers, cards and empty states with drawings. A path may
 * hold alternatives at its top level, such as `no-data|complaint/waybill-empty`, because
 * `index.ts` puts brackets around it before it adds the anchors. Where two folders use the same
 * file name, the folder stays in the path: `waybill/waybill-empty` shows a truck and the one under
 * `complaint` an inbox. These rules are tried before those for campaigns and things, so a broad
 * pattern added here would take pictures away from them.
 */
import { banner, hero, upright, wash } from '../backdrops'
import { logo } from '../brand'
import { disc, icon, plate, spot } from '../icons'
import { colour } from '../look'
import { crates, empty, staged } from '../scenes'
import { preview } from '../shapes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

/**
 * Green stands for the simple look and brand for the professional one, in the logos as well as in
 * the previews, so change both places together.
 */
const { blue, brand, green, ink, red, white } = colour
/**
 * The same two values as `pale` in `campaigns.ts`, but a list of its own: a change here doesn't
 * reach the campaigns. Banners on it need `tint: ink`.
 */
const pale = ['#FFF3E6', '#FFDDB8']
/**
 * Ends in the page's own colour, so that the header runs into the page without an edge.
 * `images/bg` adds that colour twice more, which makes five stops, the last three alike.
 */
const dawn = ['#FFE9D4', '#FBF3EC', colour.page]

/** What pages are made of: their backgrounds, headers and cards, and what they show when there is nothing. */
export const pages: Rule[] = [
  ['images/bg', wash(750, 1624, [...dawn, colour.page, colour.page])],
  ['new-shipment/car-bg', wash(750, 600, dawn)],
  ['publish-v2/header-bg1', wash(750, 520, ['#FFD9D2', '#FFF4F1', '#FFF8F600'])],
  ['publish-v2/header-bg2', wash(750, 520, ['#CFE4FF', '#EEF6FF', '#F5F9FF00'])],
  ['publish-v2/header-bg3', wash(750, 520, ['#FFE0B8', '#FFF7E8', '#FFF9F200'])],
  ['publish-v2/transport-monitor-icon1', icon('device-cctv', red)],
  ['publish-v2/transport-monitor-icon2', icon('device-cctv', brand)],
  ['publish-v2/transport-monitor-icon3', icon('device-cctv', blue)],
  ['loading-unloading-download-bg', wash(750, 1624, ['#C9DDFF', '#E8F3FF', white, white])],

  ['no-data|complaint/waybill-empty', empty('inbox')],
  ['no-search(-results)?', empty('search')],
  ['no-contacts', empty('address-book')],
  ['notepadtip', empty('pencil')],
  ['home-huoyuan-empty', staged(crates, 170, 102)],
  ['waybill/waybill-empty', staged(truck('box'), 210, 105)],
  ['settings/vector', empty('user-minus')],
  ['phone-auth-illustration', empty('device-mobile')],
  ['phone-auth-shield', icon('shield-check-filled', green)],

  [
    'home/banner(-default)?',
    hero(['#F2600C', '#FFB65C'], { title: '好货找好车', line: '发货运输，一站办好' }, truck('container')),
  ],
  ['new-shipment/dazong', upright(['#FFF4F1', '#FFD0C7'], truck('fence'))],
  ['new-shipment/puhuo', upright(['#EEF6FF', '#C4DCFF'], truck('box'))],
  ['new-shipment/gangcai', upright(['#FFF7E8', '#FFDCA8'], truck('flat'))],
  ['home/ai', disc('message-chatbot', blue)],
  [
    'images/qyzx',
    banner(702, 200, pale, { title: '企业专享', line: '平台帮您找车，省心省力', tint: ink }, truck('box')),
  ],
  ['home/zhaosiji', spot('user-search')],
  ['deposit-margin/deposit-bg', wash(750, 600, dawn)],
  [
    'deposit-rights',
    banner(
      702,
      240,
      pale,
      { title: '保证金权益', line: '货源优先展示，司机更信赖', tint: ink },
      spot('shield-check'),
    ),
  ],
  ['deposit-pay', spot('moneybag', brand, 160)],

  ['new-shipment/simple-logo', logo('truck', '#7BE188', green)],
  ['new-shipment/professional-logo', logo('truck-delivery', '#FF9A2E', brand)],
  ['theme-simple', preview('极简版', green, 2)],
  ['theme-professional', preview('专业版', brand, 3)],
  ['theme-platform', preview('平台版', blue, 4)],

  ['company-identity/manufacturer', spot('building-factory-2')],
  ['company-identity/dealer', spot('building-store')],
  ['company-identity/information', spot('speakerphone')],
  ['company-identity/logistics', spot('truck-delivery')],
  ['company-identity/dedicated-line', spot('route')],
  ['company-identity/multimodal', spot('arrows-shuffle')],
  ['company-identity/water', spot('ship')],
  ['company-identity/rail', spot('train')],
  ['common/ad-flag', plate('广告', 'rgb(29 33 41 / .45)', 80, 36, 8)],
]
