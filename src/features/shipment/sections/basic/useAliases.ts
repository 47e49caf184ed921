/*
 * Feeds a searchable list of aliases and lets the user add one or delete one. Depending on
 * `withLines`, a search either mixes the company's aliases with the names of its lines or pages
 * through the aliases alone. Both kinds become an `AliasItem`, and the presence of `line` tells
 * them apart.
 */
import type { Ref } from 'vue'
import {
  createGoodsAlias,
  deleteGoodsAlias,
  queryGoodsAliasAndLineList,
  queryGoodsAliasList,
  type AliasLine,
  type GoodsAlias,
} from '@/api/cargo/goods-names'
import { usePickList } from '@/components/pick/usePickList'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

export interface AliasItem {
  id: string
  alias: string
  /** Missing for one of the company's own making. */
  line?: AliasLine
}

const ownItem = ({ id, alias }: GoodsAlias): AliasItem => ({ id: asText(id), alias: asText(alias) })

async function pageOwnAliases(alias: string, currentPage: number, pageLength: number) {
  const { model, total } = await queryGoodsAliasList({ currentPage, pageLength, filterModel: { alias } })
  return { list: (model ?? []).map(ownItem), total }
}

/** The company's aliases, then the names of its lines. */
async function findAliases(keyword: string): Promise<AliasItem[]> {
  const { model } = await queryGoodsAliasAndLineList({ keyword })
  return [
    ...(model?.aliasList ?? []).map(ownItem),
    ...(model?.lineList ?? []).map(line => ({
      id: `line ${line.lineId}`,
      alias: asText(line.lineShortName),
      line,
    })),
  ]
}

export function useAliases(isOpen: Ref<boolean>, withLines: boolean, onDeleted: (item: AliasItem) => void) {
  // `findAliases` takes no page number: a second page would bring the same items again, so it is
  // answered with an empty list.
  const list = usePickList<AliasItem>({
    search: withLines
      ? async (keyword, pageNo) => ({ list: pageNo === 1 ? await findAliases(keyword) : [] })
      : pageOwnAliases,
    keyOf: item => item.id,
    nameOf: item => item.alias,
  })

  const add = useCommand({
    isOpen: () => isOpen.value,
    async run(step, alias: string) {
      await step.send(() => createGoodsAlias({ alias }))
      toast.success('新增别名成功')
      // Emptied along with the search below, so that the box and the list agree.
      list.typed.value = ''
      await list.search('')
    },
  })

  const remove = useCommand({
    isOpen: () => isOpen.value,
    catchUp: list.refresh,
    async run(step, item: AliasItem) {
      await step.confirm({ title: '提示', msg: `确定要删除别名"${item.alias}"吗？` })
      await step.send(() => deleteGoodsAlias({ id: item.id }))
      // Reached only once the deletion has gone through; if it throws, the caller hears nothing.
      onDeleted(item)
      await step.done('删除成功')
    },
  })

  return { list, add, remove }
}
