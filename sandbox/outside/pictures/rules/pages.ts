import { banner, hero, panel, poster, upright, wash } from '../backdrops'
import { logo } from '../brand'
import { cameraGuide, shutter } from '../camera'
import { disc, icon, plate, spot } from '../icons'
import { colour } from '../look'
import type { Drawing } from '../look'
import { crates, empty, staged } from '../scenes'
import { dashes, headline, preview, spinner } from '../shapes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

const { blue, brand, green, grey, ink, red, white } = colour
const orange = ['#FF9A2E', brand]
const azure = ['#6AA1FF', blue]
const pale = ['#FFF3E6', '#FFDDB8']
const dawn = ['#FFE9D4', '#FBF3EC', colour.page]

/** A picture-sized entry of the home page. */
const entry = (title: string, line: string, stops: string[], art: Drawing) =>
  banner(702, 240, stops, { title, line, tint: ink }, art)

/** What pages are made of: their backgrounds, headers and cards, and what they show when there is nothing. */
export const pages: Rule[] = [
  ['images/bg', wash(750, 1624, [...dawn, colour.page, colour.page])],
  ['navbar/bg-01|settings/bg-(03|c)|new-shipment/car-bg|virtual-phone/bg', wash(750, 600, dawn)],
  ['navbar/bg-02', wash(750, 600, ['#E1EBFF', '#F1F5FD', colour.page])],
  ['publish-v2/header-bg1', wash(750, 520, ['#FFD9D2', '#FFF4F1', '#FFF8F600'])],
  ['publish-v2/header-bg2', wash(750, 520, ['#CFE4FF', '#EEF6FF', '#F5F9FF00'])],
  ['publish-v2/header-bg3', wash(750, 520, ['#FFE0B8', '#FFF7E8', '#FFF9F200'])],
  ['publish-v2/header-tab-bg', wash(702, 88, [white, '#FFFFFF00'], 0)],
  ['publish-v2/header-tab-icon1', icon('barrel', brand)],
  ['publish-v2/header-tab-icon2', icon('package', blue)],
  ['publish-v2/header-tab-icon3', icon('mountain', red)],
  ['publish-v2/transport-monitor-icon1', icon('device-cctv', red)],
  ['publish-v2/transport-monitor-icon2', icon('device-cctv', brand)],
  ['publish-v2/transport-monitor-icon3', icon('device-cctv', blue)],
  [
    'wx-easy-login-bg',
    poster(
      750,
      1624,
      ['#FFB86B', '#FFE9D4', white, white],
      { title: '舟衡货主', line: '好货找好车', tint: ink },
      truck('box'),
    ),
  ],
  ['loading-unloading-download-bg', wash(750, 1624, ['#C9DDFF', '#E8F3FF', white, white])],

  ['no-data|complaint/waybill-empty', empty('inbox')],
  ['no-search(-results)?|search-empty', empty('search')],
  ['no-contacts', empty('address-book')],
  ['notepadtip', empty('pencil')],
  ['coupon-page-empty', empty('ticket')],
  ['home/home-empty|home-huoyuan-empty', staged(crates, 170, 102)],
  ['waybill/waybill-empty', staged(truck('box'), 210, 105)],
  ['images/home-people', staged(truck('container'), 210, 105)],
  ['settings/vector', empty('user-minus')],
  ['phone-auth-illustration', empty('device-mobile')],
  ['phone-auth-shield', icon('shield-check-filled', green)],

  [
    'images/banner-home|home/banner(-default)?',
    hero(['#F2600C', '#FFB65C'], { title: '好货找好车', line: '发货运输，一站办好' }, truck('container')),
  ],
  ['images/home-title(-new)?', headline('舟衡货主', ink, 48)],
  ['images/home-sub-title', headline('好货找好车', grey, 28)],
  ['new-shipment/dazong', upright(['#FFF4F1', '#FFD0C7'], truck('fence'))],
  ['new-shipment/puhuo', upright(['#EEF6FF', '#C4DCFF'], truck('box'))],
  ['new-shipment/gangcai', upright(['#FFF7E8', '#FFDCA8'], truck('flat'))],
  ['new-shipment/qhn', entry('货源码发货', '一码找车', ['#E8FFEA', '#BDEFC5'], crates)],
  ['new-shipment/line', dashes(640, 8, colour.line)],
  ['new-shipment/loading', spinner],
  ['history-detail-1', icon('clock-filled', brand)],
  ['history-detail-2', icon('forbid-filled', grey)],
  ['history-detail-3', icon('circle-check-filled', green)],
  ['history-detail-4', icon('circle-x-filled', red)],
  ['home/ai', disc('message-chatbot', blue)],
  [
    'images/qyzx',
    banner(702, 200, pale, { title: '企业专享', line: '平台帮您找车，省心省力', tint: ink }, truck('box')),
  ],
  ['home/zhaosiji', spot('user-search')],
  ['images/frame|auth/tip-bg', panel(630, 360, ['#F2F6FF', '#DCE8FF'])],

  ['mine-account-bg', panel(702, 280, orange, 'wallet')],
  ['(userinfo-)?wallet-bg|moneybac', panel(702, 280, orange, 'coin-yuan')],
  ['wallet-card-bg-img', panel(702, 280, azure, 'credit-card')],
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
  ['deposit-fraction', spot('gauge')],
  ['deposit-pay', spot('moneybag', brand, 160)],
  ['quota-tip-bg1', panel(702, 160, pale)],
  ['quota-tip-bg2', panel(702, 160, ['#F2F6FF', '#DCE8FF'])],
  ['quota-tip-v', icon('rosette-discount-check-filled', brand)],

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
  ['company-identity/check', icon('square-rounded-check-filled', red)],
  ['company-identity/subscribe-add', icon('id-badge-2', brand)],

  ['common/photos/idcard-front', cameraGuide('front')],
  ['common/photos/idcard-back', cameraGuide('back')],
  ['take-photos', shutter],
  ['common/ad-flag', plate('广告', 'rgb(29 33 41 / .45)', 80, 36, 8)],
]
