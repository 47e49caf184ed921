import { ref } from 'vue'
import {
  createGoodsAlias,
  deleteGoodsAlias,
  queryGoodsAliasAndLineList,
  type AliasLine,
} from '@/api/cargo/goods-names'
import { once } from '@/async/once'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText } from '@/utils/text'

export interface AliasItem {
  id: string
  alias: string
  /** Missing for one of the company's own making. */
  line?: AliasLine
}

const report = (error: unknown) => console.error('[alias]', error)

/** The company's aliases, then the names of its lines. */
export function useAliases(onDeleted: (item: AliasItem) => void) {
  const typed = ref('')
  const keyword = ref('')

  const list = useLoaded(async (): Promise<AliasItem[]> => {
    const { model } = await queryGoodsAliasAndLineList({ keyword: keyword.value })
    return [
      ...(model?.aliasList ?? []).map(({ id, alias }) => ({ id: asText(id), alias: asText(alias) })),
      ...(model?.lineList ?? []).map(line => ({
        id: `line ${line.lineId}`,
        alias: asText(line.lineShortName),
        line,
      })),
    ]
  })

  function search(text: string) {
    keyword.value = text
    return list.startOver()
  }

  async function add() {
    await createGoodsAlias({ alias: keyword.value })
    toast.success('新增别名成功')
    typed.value = ''
    await search('')
  }

  async function remove(item: AliasItem) {
    if (
      !(await useGlobalMessageStore().isConfirmed({
        title: '提示',
        msg: `确定要删除别名"${item.alias}"吗？`,
      }))
    )
      return
    await deleteGoodsAlias({ id: item.id })
    toast.success('删除成功')
    onDeleted(item)
    await list.refresh()
  }

  return {
    typed,
    keyword,
    list,
    search,
    add: once(() => add().catch(report)),
    remove: once((item: AliasItem) => remove(item).catch(report)),
  }
}
