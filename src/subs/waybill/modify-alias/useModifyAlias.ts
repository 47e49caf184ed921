/*
 * Edits a waybill's three texts and, where it has one to edit, its unit price. The same loader
 * serves the first load and the rereading on save, and formOf turns either result into form texts.
 * Saving first takes in what has changed on the platform, then works out the texts against that
 * fresh waybill and sends them together.
 */
import { computed, reactive } from 'vue'
import { modifyWaybillAlias, modifyWaybillNameFee } from '@/api/waybills/waybill-operations'
import {
  queryShipperWaybillDetail,
  queryShipperWaybillDetailSync,
  type WaybillDetail,
} from '@/api/waybills/waybills'
import { InvoiceType } from '@/configs/trade-codes'
import { getInvoiceType } from '@/features/waybills/model/readers'
import type { ModifyAliasQuery } from '@/features/waybills/open-pages'
import { renamingRight } from '@/features/waybills/rights'
import { trackWithWaybillContext } from '@/features/waybills/tracking'
import { fieldPart, sharedForm, type TakeNews } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { decimalOf, formatFigure, numberOf } from '@/utils/figures'
import { parseRecord } from '@/utils/json'
import { asText, cutText, isSameCode } from '@/utils/text'
import { validateUnitPrice } from './unit-price'

// prettier-ignore
export const ALIAS_FIELDS = [
  { name: 'alias', label: '货源别名', limit: 100, read: one => one.alias || one.transportInfoDTO?.alias },
  { name: 'waybillAlias', label: '运单别名', limit: 100, read: one => one.vehicleInfoDTO?.waybillAlias || one.transportInfoDTO?.waybillAlias || one.waybillAlias || one.orderAlias },
  { name: 'remark', label: '备注', limit: 500, read: one => one.remark || one.otherInfoDTO?.remark || one.transportInfoDTO?.remark },
] as const satisfies { name: string; label: string; limit: number; read: (waybill: WaybillDetail) => string | undefined }[]

/**
 * The keys follow ALIAS_FIELDS, so a field added there also joins PARTS, formOf and textsToSend,
 * and the compiler then asks for its blank start value in useModifyAlias.
 */
type AliasForm = Record<(typeof ALIAS_FIELDS)[number]['name'] | 'unitPrice', string>

const PARTS = [
  fieldPart<AliasForm>('运费单价', 'unitPrice', {
    show: ({ unitPrice }) => formatFigure(unitPrice, { unit: '元' }),
    isLasting: true,
  }),
  ...ALIAS_FIELDS.map(({ name, label }) => fieldPart<AliasForm>(label, name)),
]

const REFUSED = { refusalText: '修改失败，请重试' }

/**
 * Only a missing price falls back to the account's; a price of 0 on the waybill itself is kept.
 */
const priceOf = (waybill: WaybillDetail) => numberOf(waybill.unitPrice ?? waybill.accountInfoDTO?.unitPrice)

/**
 * Texts are cut to what their fields take. The cut has to match the one in textsToSend, which uses
 * it to recognise a text that wasn't touched.
 */
function formOf(waybill: WaybillDetail) {
  const texts = ALIAS_FIELDS.map(({ name, limit, read }) => [name, cutText(read(waybill) ?? '', limit)])
  return { ...Object.fromEntries(texts), unitPrice: asText(priceOf(waybill)) } as AliasForm
}

/**
 * A shipper is told by true, by a code of 1 or by a set downOptFlag. A query that can't be parsed
 * gives empty ids and no shipper.
 */
export function parseModifyAliasQuery(text?: string) {
  const { waybillId, shipper, downOptFlag, orderId } = parseRecord<ModifyAliasQuery>(text) ?? {}
  const isShipper = shipper === true || isSameCode(shipper, 1) || Boolean(downOptFlag)
  return { waybillId: asText(waybillId), orderId: asText(orderId), isShipper }
}

export function useModifyAlias({ waybillId, orderId, isShipper }: ReturnType<typeof parseModifyAliasQuery>) {
  const leave = useLeave()
  const form = reactive<AliasForm>({ alias: '', waybillAlias: '', remark: '', unitPrice: '' })
  // It is set during the first load, before the waybill becomes available; save returns early
  // without a waybill, so it can't call this too soon.
  let takeNews: TakeNews<AliasForm>
  trackWithWaybillContext('cargo_pv_edit_waybill_popup')

  async function loadWaybill() {
    const { model } = await (isShipper
      ? queryShipperWaybillDetailSync({ waybillId, orderId })
      : queryShipperWaybillDetail({ waybillId }))
    // A missing waybill fails the load, or the reread on save, so that blank texts are never taken
    // for the stored ones.
    if (!model) throw new Error('获取运单详情失败')
    return model
  }

  const loaded = useLoaded<WaybillDetail>(async () => {
    const model = await loadWaybill()
    // The form is filled before sharedForm receives it, so that it hands over the stored values
    // and not the blanks.
    Object.assign(form, formOf(model))
    takeNews = sharedForm(form, () => PARTS)
    return model
  })
  const waybill = loaded.data

  // A shipper doesn't get the price, nor does a waybill with any invoice type but NONE; this also
  // picks the call used for saving.
  const hasPrice = computed(() => !isShipper && getInvoiceType(waybill.value ?? {}) === InvoiceType.NONE)
  /** Nothing while the quantity isn't known. */
  const driverFreight = computed(() => {
    // A quantity of 3 at a price of 1.5 gives '4.50'. A price that can't be read counts as 0 and
    // gives '0.00', while a quantity of 0 gives nothing.
    const quantity = decimalOf(waybill.value?.dispatchQuantity)
    return quantity?.gt(0) ? quantity.times(numberOf(form.unitPrice) ?? 0).toFixed(2) : undefined
  })

  /** A text that is too long for its field goes back whole, unless the user has changed it. */
  const textsToSend = (stored: WaybillDetail) =>
    Object.fromEntries(
      ALIAS_FIELDS.map(({ name, limit, read }) => {
        // A stored alias of 120 characters shows as its first 100. If the field still holds those,
        // the 120 are sent back; if it was edited, the trimmed text goes instead.
        const before = read(stored) ?? ''
        return [name, form[name] === cutText(before, limit) ? before : form[name].trim()]
      }),
    )

  const { run: save, isRunning: isSaving } = useCommand({
    needs: renamingRight(isShipper),
    async run(step) {
      if (!waybill.value) return
      // The price is checked only where it will be sent, so a hidden price can't block saving the
      // texts.
      const complaint = hasPrice.value && validateUnitPrice(form.unitPrice)
      if (complaint) return toast.show(complaint)
      trackWithWaybillContext('cargo_btn_submit_edit_waybill')
      // The callback replaces this with the waybill it rereads. textsToSend must compare with that
      // one, since the form has just been brought in line with it; the older copy could make an
      // untouched long text look edited and send it cut.
      let stored = waybill.value
      await step.send(async () => {
        // All of it is sent, also what others have changed since.
        await takeNews(step, async () => formOf((stored = await loadWaybill())))
        const texts = textsToSend(stored)
        return hasPrice.value
          ? modifyWaybillNameFee({ waybillId, ...texts, unitPrice: Number(form.unitPrice) }, REFUSED)
          : modifyWaybillAlias({ waybillId, ...texts }, REFUSED)
      })
      await leave('修改成功')
    },
  })

  return { loaded, form, hasPrice, driverFreight, save, isSaving }
}
