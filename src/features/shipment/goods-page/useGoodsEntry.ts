/*
 * Holds the goods while their page is open and keeps their fields consistent. The entry is read
 * from the draft and from goods handed over in the page's query; then the choices are loaded,
 * which may still replace the unit and the pictures. From there a watcher caps the quantity and
 * derives weight or volume from it, while the returned functions guard changes of pack and unit.
 * `useGoodsSaving` takes the same reactive entry and writes it back to the draft.
 */
import { computed, reactive, ref, watch } from 'vue'
import { DictCode } from '@/api/platform/dictionaries'
import { PricingUnit } from '@/configs/trade-codes'
import { fetchGoodsTypeTree } from '@/features/cargo/goods-categories'
import { loadDictionary } from '@/features/platform/dictionaries'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { useOpenedFromForm } from '../draft/useOpenedFromForm'
import { measuredBy, openGoodsEntry, type HandedGoods } from '../goods/entry'
import { checkGoods, FIELD_RULES, goodsRows } from '../goods/entry-rules'
import { withAddress } from '../goods/pictures'
import { TEMPLATES } from '../model/templates'
import { goodsInfoPage } from '../pages'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'

async function loadChoices() {
  const [packs, tempRanges, units] = await Promise.all([
    loadDictionary(DictCode.PVX_PACK_TYPE),
    loadDictionary('temp_ctrl_range'),
    loadPriceTypeList(),
  ])
  // Without units nothing could be counted, so an empty list counts as a failed load, and
  // `choices` doesn't become loaded.
  if (!units.length) throw new Error('No pricing units')
  return { packs, tempRanges, units }
}

export type GoodsChoices = Awaited<ReturnType<typeof loadChoices>>

/** The goods on the page, and what changing one of their fields means for the others. */
export function useGoodsEntry() {
  const opened = useOpenedFromForm()
  const { draft, scene, visible } = opened
  const handed = parseRecord<HandedGoods>(goodsInfoPage.useQuery().goods)
  const entry = reactive(openGoodsEntry(draft, handed))

  /** A carrier order says what is shipped, and how much of it is left. */
  const isLocked = Boolean(draft.isFromCarrierOrder || handed?.fromCarrierOrder)
  // Infinity means no limit: for goods that aren't locked, and for a remainder of 0, which
  // `readGoods` also gives when none was named.
  const limit = (isLocked && entry.goods.remainQuantity) || Infinity
  const unitName = computed(() => findPriceType(entry.goods.pricingUnit)?.pricingTypeName ?? '')
  const rows = computed(() => goodsRows(draft, visible, unitName.value))
  /** Carriers needn't know the weight, so its row waits for the quantity. */
  const isWeightRevealed = ref(Boolean(entry.weight))

  const choices = useLoaded(async () => {
    const [loaded, pictures] = await Promise.all([
      loadChoices(),
      Promise.all(entry.pictures.map(withAddress)),
    ])
    entry.pictures = pictures
    // The unit is looked up only after the price types have arrived. It is set directly, not
    // through `chooseUnit`, which would empty the figures.
    entry.goods.pricingUnit = usableUnit(entry.goods.pricingUnit)
    return loaded
  })
  fetchGoodsTypeTree().catch(() => toast.error('获取货物类型失败'))

  function usableUnit(unit: string) {
    if (scene === 'simple') return PricingUnit.VEHICLE
    if (isLocked) return unit
    // The first unit that the price types know wins: the present one, then the vehicle, then the
    // template's. If none is known, the present one stays.
    return [unit, PricingUnit.VEHICLE, TEMPLATES[draft.tmplType].pricingUnit].find(findPriceType) ?? unit
  }

  // After rendering: else a field whose value was at the limit already would keep showing what was typed.
  watch(
    () => [entry.quantity, unitName.value],
    () => {
      // Capping comes before deriving: with 30 left, 45 typed in 吨 becomes a quantity of "30" and
      // then a weight of "30".
      if (Number(entry.quantity) > limit) entry.quantity = String(limit)
      Object.assign(entry, measuredBy(entry.quantity, unitName.value))
    },
    { immediate: true, flush: 'post' },
  )

  /** Says so when the carrier order has settled this. */
  function isEditable(what: string) {
    if (isLocked) toast.show(`当前货源的${what}不可编辑`)
    return !isLocked
  }

  /** If the order names no pack, the user chooses one. */
  const lacksPack = !entry.goods.packType

  function choosePack(packType: string) {
    // `isEditable` shows a toast as well as answering, so it is asked last. `lacksPack` was
    // settled on opening, so a pack chosen here can still be changed.
    if (lacksPack || isEditable('包装方式')) entry.goods.packType = packType
  }

  function chooseUnit(unit: string) {
    // In the simple scene this ends without a toast; on locked goods even a tap on the present
    // unit explains itself.
    if (scene === 'simple' || !isEditable('计量单位') || unit === entry.goods.pricingUnit) return
    entry.goods.pricingUnit = unit
    // The figures were counted in the old unit and would mean something else in the new one.
    Object.assign(entry, { quantity: '', weight: '', volume: '' })
    isWeightRevealed.value = false
  }

  // Checks just the rules of the field that was left. A complaint leaves what was typed for
  // correction, except a loss price such as "1.234", which is emptied.
  function leaveField(field: keyof typeof FIELD_RULES) {
    if (field === 'quantity' && entry.quantity) isWeightRevealed.value = true
    const complaint = checkGoods(entry, rows.value, FIELD_RULES[field])
    if (!complaint) return
    toast.show(complaint)
    if (field === 'lossPrice') entry.lossPrice = ''
  }

  // When the order goes on to carriers, the volume isn't treated as derived even in 方. The watcher
  // still copies the quantity into it whenever that changes.
  const mayDifferInVolume = draft.carrierOrderFindCarrier || handed?.carrierOrderFindCarrier

  return {
    ...opened,
    entry,
    choices,
    rows,
    unitName,
    isLocked,
    showsWeight: computed(
      () => rows.value.weight === 'required' || (rows.value.weight === 'optional' && isWeightRevealed.value),
    ),
    isVolumeDerived: computed(() => unitName.value === '方' && !mayDifferInVolume),
    isEditable,
    choosePack,
    chooseUnit,
    leaveField,
  }
}

export type GoodsEditor = ReturnType<typeof useGoodsEntry>
