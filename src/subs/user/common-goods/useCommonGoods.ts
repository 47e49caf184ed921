/*
 * Serves a page that lists the goods names tied to the user's company and lets the user search,
 * add, edit and release them. The list loads page by page with the search text of the moment,
 * which comes first from the page's query and later from search. Adding and editing check a right
 * and then open the editor page, while releasing runs as a command that refreshes the list to
 * catch up.
 */
import { ref } from 'vue'
import { queryMyGoodsNames, removeGoodsNameRelation, type CommonGoodsName } from '@/api/cargo/goods-names'
import { editAction } from '@/components/card/card-actions'
import { canOperateOrgData } from '@/features/account/organisations/can-operate'
import { AuditStatus } from '@/features/cargo/audit-status'
import { goodsNameEditorPage } from '@/features/cargo/pages'
import { CargoRights } from '@/features/cargo/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { pageLink } from '@/hooks/page-link'
import { usePagedList } from '@/hooks/usePagedList'
import { toast } from '@/kit/toast'
import { demand } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import IconUnlink from '~icons/unlink'

const commonGoodsPage = pageLink<{ goodsName?: string }>('/subs/user/common-goods/index')

/** The names under which the company ships goods. */
export function useCommonGoods() {
  const user = useUserStore()
  // load reads this plain variable at each call, while typed is a separate ref. New text therefore
  // reaches the query through search, which sets it before starting the list over.
  let goodsName = commonGoodsPage.useQuery().goodsName ?? ''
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
    await demand(CargoRights.goodsNames.add)
    await goodsNameEditorPage.open({})
  }

  async function edit(goods: CommonGoodsName) {
    // The organisation check comes before the demand for the right, so goods of an organisation
    // the user can't operate end here without opening the editor.
    if (!canOperateOrgData(goods.orgId)) return
    await demand(CargoRights.goodsNames.edit)
    await goodsNameEditorPage.open({ query: JSON.stringify({ goods }) })
  }

  const release = useCommand({
    needs: CargoRights.goodsNames.release,
    catchUp: list.refresh,
    async run(step, { goodsNameId, goodsNameRelationId }: CommonGoodsName) {
      await step.confirm({ title: '提示', msg: '您确定解除与该名称的关系吗？' })
      await step.send(() => removeGoodsNameRelation({ goodsNameId, goodsNameRelationId }))
      toast.show('该货物不再是该企业的常用货物')
      await step.done()
    },
  })

  function actionsFor(goods: CommonGoodsName) {
    // The status decides: pending goods have no actions, rejected ones can be edited or released,
    // and others can just be released.
    if (isSameCode(goods.status, AuditStatus.PENDING)) return []
    const releasing = {
      text: '解除',
      icon: IconUnlink,
      run: () => canOperateOrgData(goods.orgId) && release.run(goods),
    }
    return isSameCode(goods.status, AuditStatus.REJECTED)
      ? [editAction(() => edit(goods)), releasing]
      : [releasing]
  }

  return { list, typed, search, add, actionsFor }
}
