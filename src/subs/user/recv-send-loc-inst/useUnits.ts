import { deleteLocInst, pageQueryLocInst, type ShippingUnit } from '@/api/places/contacts'
import { requirePermission } from '@/features/account/usePermission'
import { unitChooser } from '@/features/places/address/choosers'
import { changedBy } from '@/features/places/contacts/signature'
import { usePagedList } from '@/hooks/usePagedList'
import { usePageQuery } from '@/hooks/usePageQuery'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText } from '@/utils/text'

const EDITOR = '/subs/user/recv-send-loc-inst/add/index'
const MAY = { add: '342890797450726', edit: '342901719901213', remove: '342897564434346' }

/** The organisations that hand over or take in the company's goods: to look after, and to choose from. */
export function useUnits() {
  const { mode, hideAdd } = usePageQuery<'mode' | 'hideAdd'>()
  const answer = unitChooser.useAnswer()
  let keyword = ''

  const list = usePagedList<ShippingUnit>({
    rowKey: row => row.id,
    async load(currentPage, pageLength) {
      const filterModel = {
        companyId: useUserStore().companyModel?.companyId ?? '',
        name: keyword || undefined,
      }
      const { model, total } = await pageQueryLocInst({
        currentPage,
        pageLength,
        countTotal: true,
        filterModel,
      })
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    keyword = text
    return list.startOver()
  }

  async function add() {
    await requirePermission(MAY.add)
    await navigateTo(EDITOR)
  }

  async function edit(item: ShippingUnit) {
    await requirePermission(MAY.edit)
    await navigateTo(buildUrlWithQuery(EDITOR, { query: JSON.stringify({ item }) }))
  }

  async function remove({ id }: ShippingUnit) {
    await requirePermission(MAY.remove)
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '确定删除该收发货单位吗？' })))
      return
    await deleteLocInst({ id, ...changedBy() })
    toast.success('删除成功')
    await list.refresh()
  }

  const choose = ({ id, name }: ShippingUnit) => answer({ id: asText(id), name: asText(name) })

  return { list, isChoosing: mode === 'select', canAdd: hideAdd !== '1', search, choose, add, edit, remove }
}
