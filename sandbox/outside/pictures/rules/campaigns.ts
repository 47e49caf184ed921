import { banner, panel, poster, stub, tabStrip, ticket, wash } from '../backdrops'
import { disc, icon, plate, spot } from '../icons'
import { colour } from '../look'
import { crates } from '../scenes'
import { dashes, envelope, headline, stamp } from '../shapes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

const { brand, faint, green, ink, red, white } = colour
const orange = ['#FF9A2E', brand]
const festive = ['#FF9A2E', '#FF5A3C', '#F53F3F']
const pale = ['#FFF3E6', '#FFDDB8']
const grey = ['#D5D8DE', '#B9BDC6']

const gift = (name: string) => spot(name, brand, 160)

/** Invitations, tasks and coupons. */
export const campaigns: Rule[] = [
  ['recruit/bg|recruit/relate/bg', wash(750, 1624, ['#FF8A4C', '#FFB98A', '#FFEBDD', colour.page])],
  ['recruit/title', headline('邀请好友 一起发货', white, 56)],
  ['recruit/(title_bg|relate/btbg)', panel(520, 96, festive, '', 48)],
  ['recruit/card_bg|recruit/relate/bg2', panel(702, 200, pale)],
  ['recruit/card_bg_red', panel(702, 200, ['#FF8F7A', red])],
  ['recruit/card_bg_orange', panel(702, 200, orange)],
  ['icon_coupon', icon('ticket', brand)],
  ['recruit/rule_btn', plate('规则', brand, 70, 70)],
  ['recruit/tab_bg_1', tabStrip(4, 0, '#FFDDB8')],
  ['recruit/tab_bg_2', tabStrip(4, 1, '#FFDDB8')],
  ['recruit/tab_bg_3', tabStrip(4, 2, '#FFDDB8')],
  ['recruit/tab_bg_4', tabStrip(4, 3, '#FFDDB8')],
  ['recruit/reward_tab_0', tabStrip(2, 0, '#FFDDB8')],
  ['recruit/reward_tab_1', tabStrip(2, 1, '#FFDDB8')],
  ['recruit/reward_card_bg', panel(702, 360, orange, 'moneybag')],
  ['recruit/reward_details_icon|task-icon-yen', icon('coin-yuan-filled', '#FFB400')],
  [
    'recruit/dialog_bg',
    poster(
      498,
      819,
      [...pale, white],
      { title: '完成企业认证', line: '认证后即可邀请好友', tint: ink },
      gift('building'),
    ),
  ],
  [
    'recruit/dialog_bg2',
    poster(
      498,
      819,
      [...pale, white],
      { title: '完成实名认证', line: '认证后即可邀请好友', tint: ink },
      gift('id'),
    ),
  ],
  [
    'recruit/poster_bg',
    poster(524, 856, festive, { title: '邀您一起发货', line: '扫码加入舟衡货主' }, crates),
  ],
  [
    'recruit/default_active_bg(_v2)?',
    poster(
      750,
      1000,
      ['#FF5A3C', '#FF9A2E', '#FFDDB8', colour.page],
      { title: '邀请好友 一起发货', line: '好友认证发货，奖励到账' },
      crates,
    ),
  ],
  ['recruit/milestone_title_bg', panel(702, 96, pale)],
  ['recruit/icon_envelope_open', envelope(true)],
  ['recruit/icon_envelope_closed', envelope(false)],
  ['reward_detail_btn', plate('奖励明细', brand, 144, 48)],
  ['reward-detail-btn', plate('奖励', brand, 70, 70)],

  [
    'relate/(bfxr|top)',
    banner(750, 580, festive, { title: '新朋友，新礼包', line: '注册认证后即可发货' }, truck('box')),
  ],
  ['relate/m1', banner(650, 200, pale, { title: '好友邀您一起发货', tint: ink }, crates)],
  [
    'relate/newc',
    banner(650, 200, pale, { title: '新客专享', line: '首单发货有礼', tint: ink }, gift('gift')),
  ],
  ['relate/text', headline('新客大礼包', red, 44)],
  ['relate/gif', gift('gift')],
  ['relate/sjwt', gift('steering-wheel')],
  ['relate/wtfh', gift('truck-delivery')],
  ['relate/cl', gift('truck')],
  ['relate/ysh', gift('shield-check')],
  ['relate/fh', gift('package-export')],
  ['relate/fw', gift('headset')],
  ['relate/fx', gift('share')],
  ['relate/t1', icon('circle-number-1-filled', brand)],
  ['relate/t2', icon('circle-number-2-filled', brand)],
  ['relate/t3', icon('circle-number-3-filled', brand)],
  ['images/tip', banner(750, 140, pale, { title: '奖励以活动规则为准', tint: ink }, gift('gift'))],

  ['market/couponbg|coupon/card-bg', ticket(orange, '#FFF3E6')],
  ['coupon/card-bg1|coupon-item-unavailable', ticket(grey, '#F2F3F5')],
  ['coupon/coupon-(left|bg)|coupon-card-left-active', stub(orange)],
  ['coupon-card-left-disabled', stub(grey)],
  ['coupon/exchange', stamp('已兑换')],
  ['coupon/expired', stamp('已过期')],
  ['market/footerimg', wash(620, 160, ['#FFFFFF00', white, white])],
  [
    'popups/notice',
    poster(600, 760, festive, { title: '系统维护通知', line: '周日 02:00 至 04:00 暂停支付' }, gift('bell')),
  ],
  [
    'popups/guarantee',
    poster(600, 760, festive, { title: '货物保障', line: '运输途中的货损有人管' }, gift('shield-check')),
  ],
  [
    'popups/guide',
    poster(600, 760, festive, { title: '发货指南', line: '三步发货，司机快速接单' }, gift('truck')),
  ],
  ['market/auth', poster(600, 760, festive, { title: '', line: '' }, gift('gift'))],
  ['market/footer-bg', wash(750, 300, ['#FFDDB800', '#FFDDB8'])],
  [
    'ladder-task-bg',
    banner(750, 500, festive, { title: '发货越多，奖励越高', line: '完成任务，逐级领奖' }, crates),
  ],
  [
    'newbie-task-header',
    banner(750, 500, orange, { title: '新手任务', line: '跟着做，轻松发出第一单' }, truck('box')),
  ],
  ['(ladder|newbie)-task-list-header', panel(702, 96, pale)],
  ['task-locked-icon', disc('lock', faint, 72)],
  ['task-completed-icon', disc('check', green, 72)],
  ['progress-bar-dashed', dashes(620, 12, '#FFDDB8')],
  ['congrats-gift-box', gift('gift')],

  [
    'premium-line/bg(-mp[123])?',
    poster(
      750,
      1624,
      ['#0E42D2', '#6AA1FF', '#E8F3FF'],
      { title: '精品专线招募', line: '固定线路，稳定货源，点击报名' },
      truck('container'),
    ),
  ],
  [
    'premium-line/driver-share',
    banner(500, 400, ['#6AA1FF', '#165DFF'], { title: '精品专线', line: '司机报名中' }, truck('container')),
  ],
  [
    'premium-line/shipper-share',
    banner(500, 400, orange, { title: '精品专线', line: '货主报名中' }, truck('container')),
  ],
  ['share/share-bg', panel(750, 254, pale)],
  ['share/goods-tag', plate('货源', brand, 72, 36, 8)],
]
