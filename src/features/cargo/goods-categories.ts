import { shallowRef } from 'vue'
import { queryEnabledGoodsCategories, type GoodsCategory } from '@/api/cargo/goods-names'
import { sharedLoad } from '@/async/shared-load'
import { storage } from '@/kit/storage'
import { accountKey } from '@/store/account-key'
import { asText, isSameCode } from '@/utils/text'

const STORED_TREE = 'goods-type'

/** The newest tree, at first that of an earlier run. Names on screen follow when a newer one loads. */
const known = shallowRef(storage.get(STORED_TREE))

export const fetchGoodsTypeTree = sharedLoad(
  'goods-categories',
  async () => {
    const tree = (await queryEnabledGoodsCategories({ platformCode: '40', level: 2 })).model ?? []
    storage.set(STORED_TREE, tree)
    known.value = tree
    return tree
  },
  { owner: accountKey },
)

/** Each category before its children. */
const flatten = (tree: unknown): GoodsCategory[] =>
  Array.isArray(tree) ? tree.flatMap(node => [node, ...flatten(node.children)]) : []

/** '' for a code that the known tree lacks. */
export const getGoodsCatalogName = (code: number | string | null | undefined) =>
  asText(flatten(known.value).find(node => isSameCode(node.goodsCatelogCode, code))?.goodsCatelogName)
