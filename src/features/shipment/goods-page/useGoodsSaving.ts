/*
 * Moves the goods from the page into the shipment draft and decides when the user may leave.
 * Finishing checks the pictures, then the goods' rules, then asks about a doubtful quantity, and
 * only then saves and opens the vehicle page. Going back through a doubtful quantity asks the same
 * question but skips the rules. Hiding the page remembers a draft in `lent`, and showing it again
 * compares that with the present draft, to take over what a second goods page changed.
 */
import { ref, watch } from 'vue'
import type { GoodsItemInfo } from '@/api/shipment/shipment-types'
import { once } from '@/async/once'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { useLeaveIfSaved } from '../draft/useLeaveIfSaved'
import { openGoodsEntry, toGoodsItemInfo } from '../goods/entry'
import { checkGoods } from '../goods/entry-rules'
import { AFTER_GOODS } from '../goods/pages'
import {
  buildQuantityCheckPrompt,
  isQuantityInDoubt,
  needsQuantityCheck,
  snapshotQuantityCheck,
} from '../goods/quantity-check'
import { inScene, SCENES } from '../publish-scene'
import { trackPublishEvent } from '../tracking/events'
import { onBackPress, onHide, onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { changesBetween } from '@/utils/records'
import type { GoodsEditor } from './useGoodsEntry'

const track = (event: string) => trackPublishEvent(event, { page_name: '舟衡货主_货品信息完善' })

/** How the goods get into the draft: when they are done, and on the newer pages whenever the page is covered. */
export function useGoodsSaving(
  { entry, rows, choices, draft, scene }: GoodsEditor,
  pictureComplaint: () => string | undefined,
) {
  const isReady = () => choices.status.value === 'loaded'
  const isClassic = scene === 'classic'
  const checksQuantity = scene !== 'simple'
  const leaveIfSaved = useLeaveIfSaved()
  /** Highlights the units after the user was asked about the quantity, until a figure changes. */
  const isUnitInDoubt = ref(false)
  watch(
    () => [entry.quantity, entry.weight, entry.volume, entry.goods.pricingUnit],
    () => (isUnitInDoubt.value = false),
  )

  // The other settings of the deduction are spread in, since `lossDeductible` is handed over as a
  // whole record. The goods are saved first, so the draft returned by the second call has both.
  function save() {
    const lossDeductible = { ...draft.settlementInfo.lossDeductible, goodsLostValue: entry.lossPrice }
    saveShipmentDraft('goodsItemInfo', toGoodsItemInfo(entry))
    return saveShipmentDraft('settlementInfo', { lossDeductible })
  }

  // Only an explicit confirmation counts as yes. After closing or cancelling, the units stay
  // highlighted until the watcher above sees a figure or the unit change.
  async function isQuantityMeant(goods: GoodsItemInfo) {
    isUnitInDoubt.value = true
    track('unit_validate_popup')
    const msg = buildQuantityCheckPrompt(goods, draft.settlementInfo)
    const action = await useGlobalMessageStore().choose({
      title: isClassic ? '请核对' : '温馨提示',
      msg,
      cancelButtonText: '返回修改',
      confirmButtonText: '确认提交',
      showCloseButton: isClassic,
      closeOnMask: false,
    })
    if (action === 'close') track('unit_validate_popup_cancel_click')
    if (action === 'cancel') track('unit_validate_popup_edit_click')
    if (action === 'confirm') isUnitInDoubt.value = false
    return action === 'confirm'
  }

  /** Answers false when they want to correct it. */
  async function settleQuantity() {
    const goods = toGoodsItemInfo(entry)
    const isSuspect = checksQuantity && needsQuantityCheck(goods)
    if (isSuspect && !(await isQuantityMeant(goods))) return false
    // This must precede `save`, because `toGoodsItemInfo` carries the snapshot into the draft
    // along with `goods`, and `openGoodsEntry` reads it back from there.
    entry.goods._quantityCheckConfirmedSnapshot = isSuspect ? snapshotQuantityCheck(goods) : null
    return true
  }

  async function saveAndGoOn() {
    // Saving and opening the next page share one handler: if either fails, the user gets the same
    // toast and the entry keeps what was typed.
    try {
      save()
      const query = JSON.stringify({ pageFrom: AFTER_GOODS })
      await SCENES[scene].vehicle.open({ query, ...inScene(scene) })
    } catch (error) {
      console.error('[goods]', error)
      toast.error('添加失败，请重试')
    }
  }

  const finish = once(async () => {
    const complaint = pictureComplaint() ?? checkGoods(entry, rows.value)
    if (complaint) return toast.show(complaint)
    // The question comes last, so nobody confirms a quantity and is then sent back for a missing
    // name.
    if (await settleQuantity()) await saveAndGoOn()
  })

  const goBack = once(async () => {
    // The classic page leaves with what was saved, while the newer ones go on to the vehicle page
    // even from here.
    if (await settleQuantity()) await (isClassic ? leaveIfSaved(save()) : saveAndGoOn())
  })
  // The handler must answer at once, but the question takes time. So it holds the page back with
  // true and lets `goBack` leave later, if the user confirms. Before the choices are loaded the
  // unit may still change, so nothing is asked then.
  onBackPress(() => {
    const stays = isReady() && checksQuantity && isQuantityInDoubt(toGoodsItemInfo(entry))
    if (stays) void goBack.run()
    return stays
  })

  /** The draft as this page left it; choosing another name opens a second goods page above it. */
  let lent: ReturnType<typeof save> = null
  onHide(() => {
    // The classic page remembers the draft as stored, without writing what is typed. If the
    // choices weren't loaded, nothing is remembered or saved.
    if (isReady()) lent = isClassic ? getShipmentDraft() : save()
  })
  onShow(() => {
    track('qhnhz_improve_cargo_info')
    const now = getShipmentDraft()
    if (!lent || !now) return
    const above = openGoodsEntry(now)
    // Both drafts go through `openGoodsEntry`, so defaults filled in on reading don't pass for
    // changes. On the first showing `lent` is null and this isn't reached.
    const changes = changesBetween(openGoodsEntry(lent), above)
    // Goods chosen above replace the whole entry only while this page has no name yet; otherwise
    // just pictures and loss price can follow.
    if (changes.goods && !entry.goods.goodsName) Object.assign(entry, above)
    entry.pictures = changes.pictures ?? entry.pictures
    // That of other goods isn't theirs.
    if (!changes.goods?.goodsNameId) entry.lossPrice = changes.lossPrice ?? entry.lossPrice
  })

  return { finish, isUnitInDoubt }
}
