import type { GoodsOperation } from '@/api/goods/goods-operations'
import type { SheetAction } from '@/components/floating/ActionSheet.vue'
import type { EventProperties } from '@/utils/track/properties'
import type { Goods } from '../kinds'
import type { FreightChange, PricedGoods } from '../price/freight-change'
import type { GoodsScene } from './offered'

export type ActedGoods = Goods & { goodsId: string }

/** What an action works with: its goods source, and the page on which it was tapped. */
export interface Step {
  goods: ActedGoods
  scene?: GoodsScene
  track: (event: string, extra?: EventProperties) => void
  /** Tracks, and leaves the goods source for the events of the page that opens next. */
  trackOnward: (event: string) => void
  /** Each of the three resolves with nothing when the user declines. */
  choose: (names: string[]) => Promise<SheetAction | undefined>
  askCancelReason: () => Promise<string | undefined>
  askPrice: (goods: PricedGoods) => Promise<FreightChange | undefined>
  /** Sends it, and tells the page and the user. */
  operate: (operation: Omit<GoodsOperation, 'goodsId'>, success?: string) => Promise<void>
  /** Another page has changed the goods source: the user is told when he is back. */
  changedElsewhere: (news: string) => unknown
  share: () => unknown
  showCode: () => unknown
}
