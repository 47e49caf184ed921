import { debounced } from '@/async/debounced'
import { onHide } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { usePublishPageContext } from '../../context/context'

const TIME_TO_READ = 800

/** An invoice states the weight: who has given none is told so, and then led to the goods. */
export function useGoodsWeightGuide() {
  const { form, pages, openPage } = usePublishPageContext()
  const openGoods = debounced(() => openPage(pages.goods, {}), TIME_TO_READ)
  onHide(openGoods.cancel)

  return () => {
    if (form.goodsItemInfo.goodsTotalWeight) return
    toast.show('开票货物总重量必填')
    openGoods()
  }
}
