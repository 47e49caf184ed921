// Draws the picture that the README opens with: the screens from publishing to paying.
import { execFileSync } from 'node:child_process'
import { SOURCES, WAYBILLS } from '../../sandbox/trade/seed/ids'

/**
 * The order here is the order in the picture. The sheet has four columns, so eight paths fill two
 * rows.
 */
const SCREENS = [
  '/pages/home/index',
  '/subs/shipment/publish-v2/index',
  `/subs/home/confirm-quotation/index?goodsId=${SOURCES.twoQuotes}`,
  `/subs/waybill/waybill-detail/index?waybillId=${WAYBILLS.networkLoaded}`,
  '/pages/receive/index',
  `/subs/receive/full-confirm/index?waybillId=${WAYBILLS.networkUnloaded}`,
  '/subs/online-waybill/waybill-list/index',
  `/subs/receive/receive-detail/index?waybillId=${WAYBILLS.networkPaid}&pageSource=full_load`,
]

/**
 * `shot.ts` takes the last plain argument as the file to write, so the PNG follows the paths.
 */
const shot = ['scripts/shot.ts', ...SCREENS, 'docs/road.png', '--as', 'owner', '--size', '360x700']
// Throws when the child fails.
execFileSync(process.execPath, ['--import', 'tsx', ...shot], { stdio: 'inherit' })
