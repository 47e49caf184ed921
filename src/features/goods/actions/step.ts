import type { GoodsOperation } from '@/api/goods/goods-operations'
import type { Viewer } from '@/hooks/command/action'
import type { Step } from '@/hooks/command/step'
import type { EventProperties } from '@/utils/track/properties'
import type { Goods } from '../kinds'
import type { FreightChange, PricedGoods } from '../price/freight-change'

export type ActedGoods = Goods & { goodsId: string }

/** An order's board shows its parts as goods sources. Without a scene they are the company's own. */
export type GoodsScene = 'tmsFindCarBoard'

/** Who looks at a goods source. */
export interface GoodsViewer extends Viewer {
  companyType?: string | number
}

/** What an action works with: its goods source, and the page on which it was tapped. */
export interface GoodsStep extends Step {
  goods: ActedGoods
  scene?: GoodsScene
  /** In a list, and not on its own page. */
  isCard?: boolean
  track: (event: string, extra?: EventProperties) => void
  /** Tracks, and leaves the goods source for the events of the page that opens next. */
  trackOnward: (event: string) => void
  /** Each of the three ends the action when the user declines. */
  choose: (names: string[]) => Promise<string>
  askCancelReason: () => Promise<string>
  askPrice: (goods: PricedGoods) => Promise<FreightChange>
  /** Sends it, and tells the page and the user. */
  operate: (operation: Omit<GoodsOperation, 'goodsId'>, success?: string) => Promise<void>
  /** Another page has changed the goods source: the user is told when they are back. */
  changedElsewhere: (news: string) => unknown
  share: () => unknown
  showCode: () => unknown
}
