/*
 * Lists the company's units page by page and serves two uses of the same page: looking after them
 * and picking one for the page that asked. The query decides which, and choose hands the picked
 * unit back through unitChooser. Adding and editing demand their right before the editor opens,
 * while removal leaves that to its command and refreshes the list afterwards.
 */
import { deleteLocInst, pageQueryLocInst, type ShippingUnit } from '@/api/places/contacts'
import { unitChooser } from '@/features/places/address/choosers'
import { changedBy } from '@/features/places/contacts/signature'
import { unitEditorPage, unitsPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { usePagedList } from '@/hooks/usePagedList'
import { ownCompanyId } from '@/store/own-company'
import { demand } from '@/store/rights'
import { asText } from '@/utils/text'

/** The organisations that hand over or take in the company's goods: to look after, and to choose from. */
export function useUnits() {
  const { mode, hideAdd } = unitsPage.useQuery()
  const answer = unitChooser.useAnswer()
  let keyword = ''

  const list = usePagedList<ShippingUnit>({
    rowKey: row => row.id,
    async load(currentPage, pageLength) {
      // An empty keyword becomes undefined, so that it doesn't count as a name to look for.
      const filterModel = {
        companyId: ownCompanyId(),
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
    // Must be set before the list starts over, because load reads it when it builds the request.
    keyword = text
    return list.startOver()
  }

  async function add() {
    await demand(PlaceRights.units.add)
    await unitEditorPage.open({})
  }

  async function edit(item: ShippingUnit) {
    await demand(PlaceRights.units.edit)
    // The whole row travels in the query as JSON, so the editor starts from what the list has
    // shown.
    await unitEditorPage.open({ query: JSON.stringify({ item }) })
  }

  const { run: remove } = useCommand({
    needs: PlaceRights.units.remove,
    catchUp: list.refresh,
    async run(step, { id }: ShippingUnit) {
      await step.confirm({ title: '提示', msg: '确定删除该收发货单位吗？' })
      await step.send(() => deleteLocInst({ id, ...changedBy() }))
      await step.done('删除成功')
    },
  })

  const choose = ({ id, name }: ShippingUnit) => answer({ id: asText(id), name: asText(name) })

  // Only the text '1' hides adding; a missing hideAdd leaves it possible.
  return { list, isChoosing: mode === 'select', canAdd: hideAdd !== '1', search, choose, add, edit, remove }
}
