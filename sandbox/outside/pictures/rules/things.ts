/*
 * Pairs paths with drawings of vehicles, people, documents and banks. Several paths may share a
 * drawing, as `new-shipment/car3` and `driver/van` do. The order counts within the list too, since
 * the first fit wins: `bank-list/.*` fits every bank and must stay after the `bank` calls, where
 * it catches just the codes that have no badge. The pattern for QR codes must end in `qrcode`, so
 * `qrcode-rt` and its neighbours keep their own drawings.
 */
import { logo, portrait } from '../brand'
import { code } from '../code'
import { badge, disc, icon } from '../icons'
import { colour } from '../look'
import { mascot } from '../mascot'
import { idBack, idFront, licence, sample } from '../papers'
import { posterFoot, scanRibbon, scanSteps, wordmark } from '../poster'
import { crates } from '../scenes'
import { turntable } from '../shapes'
import { noVehicle, truck, van } from '../vehicles'
import type { Rule } from './rule'

/**
 * Many bank badges borrow `red` and `blue` from here, so a new shade in `look` changes them along
 * with the rest; a bank whose colour must not move needs its own hex value.
 */
const { blue, brand, green, red } = colour

/** One bank card's mark: a letter on the colour that its card has. */
const bank = (code: string, letters: string, tint: string): Rule => [
  `bank-list/${code}`,
  badge(letters, tint, 80),
]

/**
 * The number makes both the path and the text of the badge: `level(3, …)` answers to
 * `driver/icon-lv3` and shows a 3. The list below runs from 1 to 6, and a further level needs a
 * call of its own.
 */
const level = (number: number, tint: string): Rule => [
  `driver/icon-lv${number}`,
  badge(`${number}`, tint, 40),
]

/** What there is in the world: vehicles, people, documents, banks, brands. */
export const things: Rule[] = [
  ['xiaoheng/mascot', mascot('sparkles')],
  ['xiaoheng/mascot-receiving', mascot('truck')],
  ['xiaoheng/mascot-invoicing', mascot('receipt')],
  ['new-shipment/car1|driver/minivan', van],
  ['new-shipment/car2', truck('container')],
  ['new-shipment/car3|driver/van', truck('box')],
  ['new-shipment/car4|driver/refrigerated-truck', truck('cold')],
  ['new-shipment/car5|driver/high-sided-truck', truck('fence')],
  ['new-shipment/car6|driver/flatbed-cart', truck('flat')],
  ['new-shipment/car7|driver/low-bed-trailer', truck('low')],
  ['new-shipment/car8|driver/other-truck', truck('any')],
  ['new-shipment/car9|driver/tank-truck', truck('tank')],
  ['new-shipment/car10', turntable],
  ['no-car', noVehicle],

  ['images/(default-)?avatar|waybill/avatar', portrait('#FFC48A', brand)],
  ['avatar-driver', portrait('#9FC0FF', blue)],
  level(1, '#0D7EC7'),
  level(2, '#5A5C72'),
  level(3, '#9A6800'),
  level(4, '#C9550A'),
  level(5, '#3F55D4'),
  level(6, '#8B47D6'),
  ['driver/icon-vector', icon('rosette-discount-check-filled', green)],

  ['settings/logo', logo('truck', '#FF9A2E', brand)],
  ['waybill/driver-logo', logo('steering-wheel', '#6AA1FF', blue)],
  ['.*[-_]qrcode', code],
  ['logo/horizontal', wordmark],
  ['qrcode-rt', scanRibbon],
  ['qrcode-wx', scanSteps],
  ['qrcode-bottom', posterFoot],

  ['images/idcard1', sample(idFront)],
  ['images/idcard2', sample(idBack)],
  ['business-license', sample(licence('营业执照'))],
  ['roadtransport|operating-license', sample(licence('道路运输经营许可证'))],
  ['images/goods', crates],

  bank('abc', '农', '#009174'),
  bank('psbc', '邮', '#007F3E'),
  bank('bccb', '京', red),
  bank('boc', '中', red),
  bank('boco', '交', blue),
  bank('ccb', '建', blue),
  bank('ceb', '光', red),
  bank('cgb', '广', red),
  bank('cib', '兴', blue),
  bank('cmbchina', '招', red),
  bank('cz', '浙', red),
  bank('ecitic', '信', red),
  bank('egb', '恒', blue),
  bank('hxb', '华', red),
  bank('icbc', '工', red),
  bank('shyh', '沪', blue),
  bank('spdb', '浦', blue),
  bank('tjyh', '津', blue),
  ['bank-list/.*', disc('building-bank', '#009174', 80)],
]
