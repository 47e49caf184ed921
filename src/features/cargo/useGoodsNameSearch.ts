import { ref } from 'vue'
import { queryAvailableGoodsList, type GoodsName } from '@/api/cargo/goods-names'
import { usePagedList } from '@/hooks/usePagedList'
import { useUserStore } from '@/store/user'

/** The names under which the company may ship goods. */
export function useGoodsNameSearch() {
  const user = useUserStore()
  /** What the list was searched for; the search bar may be ahead of it. */
  const keyword = ref('')

  const list = usePagedList<GoodsName>({
    pageSize: 20,
    rowKey: row => row.id,
    async load(currentPage, pageLength) {
      const { companyId = '', companyName } = user.companyModel ?? {}
      const filterModel = { goodsName: keyword.value }
      const query = { currentPage, pageLength, companyId, companyName, filterModel }
      const { model, total } = await queryAvailableGoodsList({ ...query, sort: 'ad' })
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    keyword.value = text
    return list.startOver()
  }

  return { list, keyword, search }
}
