/*
 * Lets the user search the company's goods codes, pick one and hand it back to the page that
 * asked. The keyword goes into each page's request, and the pick is kept apart from the list, so
 * it survives a new search.
 */
import { ref, shallowRef } from 'vue'
import { pageQueryGoodsCode, type GoodsCode } from '@/api/goods/goods-code'
import { goodsCodeChooser, type ChosenGoodsCode } from '@/features/shipment/dispatch/goods-code'
import { goodsCodePage } from '@/features/shipment/pages'
import { usePagedList } from '@/hooks/usePagedList'
import { ownCompanyId } from '@/store/own-company'
import { isSameCode } from '@/utils/text'

export function useGoodsCodes() {
  const { goodsQrCode } = goodsCodePage.useQuery()
  const answer = goodsCodeChooser.useAnswer()
  const keyword = ref('')
  // The query brings just the identifyCode, without a row's id. That is why `isSelected` compares
  // by identifyCode.
  const selected = shallowRef<ChosenGoodsCode | null>(goodsQrCode ? { identifyCode: goodsQrCode } : null)

  const list = usePagedList({
    pageSize: 20,
    rowKey: (code: GoodsCode) => code.id,
    async load(currentPage, pageLength) {
      const filterModel = {
        companyId: ownCompanyId(),
        searchCode: keyword.value,
      }
      const { model, total } = await pageQueryGoodsCode({ currentPage, pageLength, filterModel })
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    // Set before the restart, because `load` reads the keyword when it runs.
    keyword.value = text
    return list.startOver()
  }

  const isSelected = (code: GoodsCode) => isSameCode(code.identifyCode, selected.value?.identifyCode)

  return {
    list,
    keyword,
    search,
    isSelected,
    // Tapping the selected code again clears the choice.
    toggle: (code: GoodsCode) => (selected.value = isSelected(code) ? null : code),
    // With nothing selected the answer is null, which differs from leaving without an answer.
    confirm: () => answer({ goodsQrCode: selected.value }),
  }
}
