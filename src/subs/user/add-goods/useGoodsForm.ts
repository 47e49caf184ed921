/*
 * Holds the form for one goods name and saves it, either as an edit of an existing record or as a
 * new name. Two page parameters decide the mode: `query` carries the record to edit, `addData` the
 * name and the purpose of a new one. A name created for a waybill is handed back to the page that
 * waits for it, while the other saves leave with a message.
 */
import { reactive, ref } from 'vue'
import { addGoodsName, editGoodsName, type CommonGoodsName } from '@/api/cargo/goods-names'
import { ownerNameOf } from '@/features/account/organisations/tree'
import { goodsNameEditorPage, newGoodsNameChooser } from '@/features/cargo/pages'
import { CargoRights } from '@/features/cargo/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'

const IN_REVIEW = '10'

/** A new goods name, or the refused one that the page was opened with. */
export function useGoodsForm() {
  const { query, addData } = goodsNameEditorPage.useQuery()
  const edited = parseRecord<{ goods: CommonGoodsName }>(query)?.goods
  const entry = parseRecord<{ type: 'add' | 'tmsCreate'; name: string }>(addData)
  const isForWaybill = entry?.type === 'tmsCreate'
  const leave = useLeave()
  const handOver = newGoodsNameChooser.useAnswer()

  // A name passed in addData goes before that of the edited record; the other fields can come only
  // from the record.
  const form = reactive({
    goodsName: asText(entry?.name ?? edited?.goodsName),
    packType: asText(edited?.packType),
    orgId: asText(edited?.orgId),
  })
  const orgName = ref(ownerNameOf(edited))

  const save = useCommand({
    // Whoever misses a name while filling in a shipment may add it all the same.
    needs: entry ? undefined : CargoRights.goodsNames[edited ? 'edit' : 'add'],
    async run(step) {
      if (!form.orgId) return toast.show('请选择组织')
      const { companyId, companyName } = useUserStore().companyModel ?? {}
      const fields = { ...form, platformType: '40', companyId, companyName } as const
      if (edited) {
        // orgName is taken out so that it isn't sent back. The rest of the record goes first and
        // the form's fields after it, so the edited values win.
        const { orgName: _shownOnly, ...kept } = edited
        await step.send(() => editGoodsName({ ...kept, ...fields, sourceEntryType: null }))
        return leave('货物更新成功')
      }

      // Only an entry of type 'add' gives '40'; 'tmsCreate' and a page opened without addData both
      // give '30'.
      const goods = { ...fields, sourceEntryType: entry?.type === 'add' ? '40' : '30' } as const
      const { model } = await step.send(() => addGoodsName(goods))
      if (!isForWaybill) return leave('提交成功，审核通过即可使用')
      // The waiting page gets the form's values plus the new id. The status is set here, not read
      // from the response.
      await handOver({ ...form, goodsNameId: asText(model?.goodsNameId), goodsNameAuditStatus: IN_REVIEW })
      toast.success('货物添加成功')
    },
  })

  return { form, orgName, isEditing: Boolean(edited), isForWaybill, save }
}
