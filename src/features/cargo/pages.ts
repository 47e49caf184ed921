import { pageLink } from '@/hooks/page-link'

/** Both are JSON: `query` holds the stored `goods`, `addData` the `type` and `name` of a new one. */
export const goodsNameEditorPage = pageLink<{ query?: string; addData?: string }>(
  '/subs/user/add-goods/index',
)
