import { icon } from '../icons'
import { colour } from '../look'
import { triangle } from '../shapes'
import type { Rule } from './rule'

const { blue, brand, faint, green, grey, red, text, white } = colour

/** Small icons inside pages: ways to go, fields, actions, hints. */
export const controls: Rule[] = [
  ['navbar/back|publish-v2/header-back|coupon/back', icon('chevron-left')],
  ['icon-arrow-left-white', icon('chevron-left', white)],
  ['images/left', icon('chevron-left', grey)],
  ['images/middle', icon('minus', grey)],
  [
    'images/right|settings/arrow|profile/right|waybill/right-?icon|waybill/map-r-icon|(icon_)?arrow[-_]right',
    icon('chevron-right', grey),
  ],
  ['profile/rightwhite', icon('chevron-right', white)],
  ['(icon-)?arrow-right-fill', icon('caret-right-filled', grey)],
  ['right-blue', icon('caret-right-filled', blue)],
  ['receive/arrow-up', icon('chevron-up', grey)],
  ['tms-create/expand-arrow', icon('chevron-down', grey)],
  ['tms-create/move-bar', icon('grip-horizontal', faint)],
  ['home/home-arrow', icon('arrow-narrow-right', grey)],
  ['common/white-arrow', triangle],

  ['market/close', icon('circle-x', white, 64)],
  ['close|closeicon|icon[-_]close', icon('x', text)],
  ['auth/x', icon('x', red)],
  ['input-clear-icon', icon('circle-x-filled', faint)],
  ['close-circle-line', icon('circle-x', grey)],
  ['waybill/del-icon|new-shipment/icon-del', icon('backspace')],
  ['delete-icon|alias-del|tms-create/delete', icon('trash', text)],
  ['edit-icon|user-edit', icon('edit', text)],
  ['copy(-icon)?', icon('copy', grey)],
  ['icon-eraser', icon('eraser', blue)],
  ['plus-circle', icon('circle-plus', brand)],
  ['new-shipment/switch-icon|addr-change', icon('arrows-up-down', text)],
  ['publish-v2/header-set', icon('adjustments-horizontal', text)],
  ['track-refresh', icon('refresh', text)],
  ['searchicon', icon('search', grey)],
  ['filter-icon', icon('filter', text)],
  ['filter-icon-active', icon('filter-filled', brand)],
  ['images/history-icon', icon('history', grey)],
  ['images/vector', icon('thumb-up', brand)],
  ['images/share|icons/icon-share', icon('share-3', text)],
  ['newImages/pause', icon('player-pause-filled', brand)],
  ['play-arrow', icon('player-play-filled', brand)],

  ['account/eye|waybill/views', icon('eye', grey)],
  ['eye-invisible|waybill/hidden', icon('eye-off', grey)],
  ['publish-v2/eye-icon', icon('eye-off', white)],

  [
    '(new-shipment|newImages)/tip-icon|payment-prompt|icon-(fee|payment-info)-tip|modify-freight|icon_tip',
    icon('info-circle', grey),
  ],
  ['erroricon|auth/error', icon('alert-circle-filled', red)],
  ['warnicon', icon('alert-triangle-filled', brand)],
  ['auth/bule-dui', icon('circle-check-filled', blue)],
  ['auth/radio-selected|track-checked|images/concent-icon', icon('circle-check-filled', brand)],
  ['checkbox-circle-line', icon('circle-check', green)],
  ['images/round-icon', icon('circle-dot', brand)],
  ['authtip-l', icon('shield-check-filled', brand)],
  ['authtip-r', icon('chevron-right', brand)],
  ['sound-fill|trumpet', icon('speakerphone', brand)],
  ['common/mes-icon', icon('message-dots', brand)],

  ['receive/driver-phone|svgs/callphone', icon('phone', text)],
  ['phone-fill(-detail)?|virtual-phone/phone', icon('phone-filled', blue)],
  ['login/phone-login-icon', icon('device-mobile', white)],
  ['contact-icon', icon('address-book', text)],
  ['contact-icon-blue', icon('address-book', blue)],
  ['contact-icon-yellow', icon('address-book', brand)],
  ['images/unload-icon', icon('package-import', grey)],
  ['unupload-icon', icon('photo-up', grey)],
  ['camera-fill', icon('camera-filled', grey)],
  ['icon-flash-off', icon('bolt-off', white)],
  ['icon-flash-on', icon('bolt-filled', '#FFD24D')],
]
