import type { GoodsName } from '@/api/cargo/goods-names'
import { chooser } from '@/hooks/chooser'
import { pageLink } from '@/hooks/page-link'

/** Both are JSON: `query` holds the stored `goods`, `addData` the `type` and `name` of a new one. */
export const goodsNameEditorPage = pageLink<{ query?: string; addData?: string }>(
  '/subs/user/add-goods/index',
)

/** From that page, for the waybill that it was added for. */
export const newGoodsNameChooser = chooser<GoodsName>('ON_GOODS_NAME_ADDED')
