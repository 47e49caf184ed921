import { ref } from 'vue'
import { queryMyGoodsNames, removeGoodsNameRelation, type CommonGoodsName } from '@/api/cargo/goods-names'
import { editAction } from '@/components/card/card-actions'
import { canOperateOrgData } from '@/features/account/organisations/can-operate'
import { requirePermission } from '@/features/account/usePermission'
import { AuditStatus } from '@/features/cargo/audit-status'
import { usePagedList } from '@/hooks/usePagedList'
import { usePageQuery } from '@/hooks/usePageQuery'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { isSameCode } from '@/utils/text'
import IconUnlink from '~icons/unlink'

const EDITOR = '/subs/user/add-goods/index'
const MAY = { add: '164793504928222', edit: '164796487968910', release: '164800245470729' }

/** The names under which the company ships goods. */
export function useCommonGoods() {
  const user = useUserStore()
  let goodsName = usePageQuery<'goodsName'>().goodsName ?? ''
  const typed = ref(goodsName)

  const list = usePagedList<CommonGoodsName>({
    rowKey: row => row.goodsNameRelationId,
    async load(page, pageSize) {
      const { companyId = '', companyName } = user.companyModel ?? {}
      const { model, total } = await queryMyGoodsNames({ page, pageSize, companyId, companyName, goodsName })
      return { list: model ?? [], total }
    },
  })

  function search(text: string) {
    goodsName = text
    return list.startOver()
  }

  async function add() {
    await requirePermission(MAY.add)
    await navigateTo(EDITOR)
  }

  async function edit(goods: CommonGoodsName) {
    if (!canOperateOrgData(goods.orgId)) return
    await requirePermission(MAY.edit)
    await navigateTo(buildUrlWithQuery(EDITOR, { query: JSON.stringify({ goods }) }))
  }

  async function release({ orgId, goodsNameId, goodsNameRelationId }: CommonGoodsName) {
    if (!canOperateOrgData(orgId)) return
    await requirePermission(MAY.release)
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: '您确定解除与该名称的关系吗？' })))
      return
    await removeGoodsNameRelation({ goodsNameId, goodsNameRelationId })
    toast.show('该货物不再是该企业的常用货物')
    await list.refresh()
  }

  function actionsFor(goods: CommonGoodsName) {
    if (isSameCode(goods.status, AuditStatus.PENDING)) return []
    const releasing = { text: '解除', icon: IconUnlink, run: () => release(goods) }
    return isSameCode(goods.status, AuditStatus.REJECTED)
      ? [editAction(() => edit(goods)), releasing]
      : [releasing]
  }

  return { list, typed, search, add, actionsFor }
}
