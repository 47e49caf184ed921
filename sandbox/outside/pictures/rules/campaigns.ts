/*
 * Pairs the paths of invitations, tasks, coupons and shared cards with drawings, mostly by filling
 * in words, colours and an icon for a shared layout. Paths are pieces of regular expressions that
 * `index.ts` puts between a slash or the start and the end of the path. So
 * `premium-line/bg(-mp[123])?` covers four names, and `recruit/dialog_bg` doesn't take
 * `recruit/dialog_bg2` away from its own rule. The rules for tabs, banners, maps and pages are
 * tried before these.
 */
import { banner, emblem, panel, poster, wash } from '../backdrops'
import { disc, icon, plate, spot } from '../icons'
import { colour } from '../look'
import { crates } from '../scenes'
import { dashes, envelope, headline } from '../shapes'
import { truck } from '../vehicles'
import type { Rule } from './rule'

const { brand, faint, green, ink, red, white } = colour
/**
 * Two stops for banners that leave out `tint`, as those on `festive` do.
 */
const orange = ['#FF9A2E', brand]
/**
 * From orange to red, under the posters and banners that call for attention.
 */
const festive = ['#FF9A2E', '#FF5A3C', '#F53F3F']
/**
 * A light ground: each `banner` on it passes `tint: ink` for its words, and a new one should do
 * the same. The footer wash uses the second stop twice, first with alpha 00, so it fades in from
 * clear without a change of hue.
 */
const pale = ['#FFF3E6', '#FFDDB8']

/**
 * Draws whatever icon it is given, not just a present: `gift('bell')` is a bell. It serves as art
 * on a banner and also as a whole picture, as for `relate/gif`.
 */
const gift = (name: string) => spot(name, brand, 160)
/**
 * Takes the title first, whereas `emblem` wants it last, after the art. The four service cards
 * under `relate/` share it, so a change of size or ground here reaches all of them.
 */
const offer = (title: string, name: string) => emblem(320, 200, pale, gift(name), title)

/** Invitations, tasks and coupons. */
export const campaigns: Rule[] = [
  ['recruit/relate/bg', wash(750, 1624, ['#FF8A4C', '#FFB98A', '#FFEBDD', colour.page])],
  ['recruit/relate/bg2', panel(702, 200, pale, '', 0)],
  ['recruit/wecom', icon('brand-wechat', green)],
  ['recruit/reward_card_bg', panel(702, 320, pale)],
  ['task-icon-yen', icon('coin-yuan-filled', '#FFB400')],
  ['recruit/dialog_bg', emblem(622, 300, ['#FFDDB8', white], gift('building'))],
  ['recruit/dialog_bg2', emblem(622, 300, ['#FFDDB8', white], gift('id'))],
  [
    'recruit/poster_bg',
    poster(524, 856, festive, { title: '邀您一起发货', line: '扫码加入舟衡货主' }, crates),
  ],
  [
    'recruit/default_active_bg_v2',
    banner(750, 400, festive, { title: '邀好友，赚现金', line: '好友认证发货，奖励到账' }, crates),
  ],
  ['recruit/icon_envelope_open', envelope(true)],
  ['recruit/icon_envelope_closed', envelope(false)],
  ['reward-detail-btn', plate('奖励', ink, 70, 70)],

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
  ['relate/sjwt', offer('司机找车', 'steering-wheel')],
  ['relate/wtfh', offer('委托发货', 'truck-delivery')],
  ['relate/cl', offer('车辆定位', 'truck')],
  ['relate/ysh', offer('运输保障', 'shield-check')],
  ['images/tip', banner(750, 140, pale, { title: '奖励以活动规则为准', tint: ink }, gift('gift'))],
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
      750,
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
