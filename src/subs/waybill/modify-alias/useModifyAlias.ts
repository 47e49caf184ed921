import { Big } from 'big.js'
import { computed, reactive } from 'vue'
import { modifyWaybillAlias, modifyWaybillNameFee } from '@/api/waybills/waybill-operations'
import {
  queryShipperWaybillDetail,
  queryShipperWaybillDetailSync,
  type WaybillDetail,
} from '@/api/waybills/waybills'
import { once } from '@/async/once'
import { limitDecimal } from '@/components/form/decimal-text'
import { INVOICE_TYPE_NONE } from '@/features/waybills/model/codes'
import { getInvoiceType, toFiniteNumberOrZero } from '@/features/waybills/model/readers'
import type { ModifyAliasQuery } from '@/features/waybills/open-pages'
import { trackWithWaybillContext } from '@/features/waybills/tracking'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { asText, isSameCode } from '@/utils/text'
import { checkUnitPriceInput, validateUnitPrice } from './unit-price'

// prettier-ignore
export const ALIAS_FIELDS = [
  { name: 'alias', label: '货源别名', limit: 100, read: one => one.alias || one.transportInfoDTO?.alias },
  { name: 'waybillAlias', label: '运单别名', limit: 100, read: one => one.vehicleInfoDTO?.waybillAlias || one.transportInfoDTO?.waybillAlias || one.waybillAlias || one.orderAlias },
  { name: 'remark', label: '备注', limit: 500, read: one => one.remark || one.otherInfoDTO?.remark || one.transportInfoDTO?.remark },
] as const satisfies { name: string; label: string; limit: number; read: (waybill: WaybillDetail) => string | undefined }[]

const cut = (text: string, limit: number) => [...text].slice(0, limit).join('')

export function parseModifyAliasQuery(text?: string) {
  const { waybillId, shipper, downOptFlag, orderId } = parseRecord<ModifyAliasQuery>(text) ?? {}
  const isShipper = shipper === true || isSameCode(shipper, 1) || Boolean(downOptFlag)
  return { waybillId: asText(waybillId), orderId: asText(orderId), isShipper }
}

export function useModifyAlias({ waybillId, orderId, isShipper }: ReturnType<typeof parseModifyAliasQuery>) {
  const leave = useLeave()
  const form = reactive({ alias: '', waybillAlias: '', remark: '', unitPrice: '' })
  trackWithWaybillContext('cargo_pv_edit_waybill_popup')

  const loaded = useLoaded<WaybillDetail>(async () => {
    const { model } = await (isShipper
      ? queryShipperWaybillDetailSync({ waybillId, orderId })
      : queryShipperWaybillDetail({ waybillId }))
    if (!model) throw new Error('获取运单详情失败')
    for (const { name, limit, read } of ALIAS_FIELDS) form[name] = cut(read(model) ?? '', limit)
    form.unitPrice = asText(model.unitPrice ?? model.accountInfoDTO?.unitPrice)
    return model
  })
  const waybill = loaded.data

  const hasPrice = computed(() => !isShipper && getInvoiceType(waybill.value ?? {}) === INVOICE_TYPE_NONE)
  /** Nothing while the quantity isn't known. */
  const driverFreight = computed(() => {
    const quantity = toFiniteNumberOrZero(waybill.value?.dispatchQuantity)
    return quantity > 0 ? Big(toFiniteNumberOrZero(form.unitPrice)).times(quantity).toFixed(2) : undefined
  })

  /** A refused key leaves the price as it was. */
  function formatPrice(typed: string) {
    if (typed === form.unitPrice) return typed
    const text = limitDecimal(typed, { max: Infinity, decimals: Infinity })
    const complaint = checkUnitPriceInput(text)
    if (complaint) toast.show(complaint)
    return complaint ? form.unitPrice : text
  }

  /** A text that is too long for its field goes back whole, unless the user has changed it. */
  const textsToSend = (stored: WaybillDetail) =>
    Object.fromEntries(
      ALIAS_FIELDS.map(({ name, limit, read }) => {
        const before = read(stored) ?? ''
        return [name, form[name] === cut(before, limit) ? before : form[name].trim()]
      }),
    )

  const { run: save, isRunning: isSaving } = once(async () => {
    if (!waybill.value) return
    const complaint = hasPrice.value && validateUnitPrice(form.unitPrice)
    if (complaint) return toast.show(complaint)
    trackWithWaybillContext('cargo_btn_submit_edit_waybill')
    const names = { waybillId, ...textsToSend(waybill.value) }
    const request = hasPrice.value
      ? modifyWaybillNameFee({ ...names, unitPrice: Number(form.unitPrice) })
      : modifyWaybillAlias(names)
    // The request client has told of a failure.
    const answer = await request.catch(() => undefined)
    if (answer?.succeed) await leave('修改成功')
    else if (answer) toast.show(answer.message || '修改失败，请重试')
  })

  return { loaded, form, hasPrice, driverFreight, formatPrice, save, isSaving }
}
