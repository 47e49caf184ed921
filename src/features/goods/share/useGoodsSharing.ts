import { onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { latest } from '@/async/latest'
import { hideLoading, showLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import { mayShare } from './may-share'
import { loadOpenGoods, NotSharable, prepareCodeShare, prepareGoodsShare, type Sharable } from './prepare'
import { useShareStore, type Shared } from './share-store'

type Layer = 'sheet' | 'dialog'

interface Opening {
  goods: Sharable
  shared: Shared
}

const SHEET_VIEWS = { goods: 'cargo_pv_share_code_layer', code: 'cargo_pv_cargo_code_layer' }

/** Shares goods sources and their codes from a page, which places `<ShareHost :sharing>` once. */
export function useGoodsSharing(pageName: string, { isBoard = false } = {}) {
  const store = useShareStore()
  const opening = shallowRef<Opening>()
  const layer = ref<Layer>()
  const close = () => void (layer.value = undefined)

  function trackGoods(event: string, goods: Sharable, kind: Shared['kind']) {
    trackEvent(event, {
      page_name: pageName,
      shipper_id: useUserStore().userModel?.userBaseId ?? '',
      fsrc_id: asText(goods.goodsId || goods.orderId),
      ...(kind === 'code' && { fsrc_code: asText(goods.goodsQrCode) }),
      invoice_type: asText(goods.invoiceType),
    })
  }

  /** An event about what is open. */
  const track = (event: string) =>
    opening.value && trackGoods(event, opening.value.goods, opening.value.shared.kind)

  function release() {
    const { shared } = opening.value ?? {}
    shared?.poster.release()
    shared?.chatCard?.release()
    if (store.shared === shared) store.shared = undefined
  }

  function show(next: Opening, where: Layer) {
    if (next.shared !== opening.value?.shared) release()
    opening.value = next
    store.shared = next.shared
    layer.value = where
    void next.shared.poster.draw()
  }

  // Of two quick taps on two cards, the second wins.
  const preparing = latest(
    async (goods: Sharable, where: Layer, prepare: () => Promise<Shared>) => ({
      goods,
      where,
      shared: await prepare(),
    }),
    ({ where, ...next }) => {
      show(next, where)
      if (!next.shared.isOwn)
        track(where === 'dialog' ? 'cargo_pv_cargo_code_popup' : SHEET_VIEWS[next.shared.kind])
    },
  )
  const waitingText = ref<string>()
  watch([preparing.isRunning, waitingText], ([isRunning], _before, onCleanup) => {
    if (!isRunning) return
    showLoading(waitingText.value)
    onCleanup(hideLoading)
  })
  onScopeDispose(release)

  /** Nobody waits for it, so that a later tap can overtake it. */
  async function open(goods: Sharable, where: Layer, prepare: () => Promise<Shared>, text?: string) {
    close()
    waitingText.value = text
    try {
      await preparing.run(goods, where, prepare)
    } catch (error) {
      if (error instanceof NotSharable) toast.error(error.message)
      else tellFailure(error)
    }
  }

  function hasOrder({ orderId }: Sharable) {
    if (!orderId) toast.warning('业务单号不能为空')
    return !!orderId
  }

  /** "分享货源": the sheet with the poster of the goods. */
  function share(goods: Sharable) {
    if (hasOrder(goods) && mayShare()) void open(goods, 'sheet', () => prepareGoodsShare(goods))
  }

  /** "查看货源码": the dialog with the poster of the code. An order without a goods source brings its `loadDetail`. */
  function showCode(goods: Sharable, loadDetail?: () => Promise<GoodsSourceDetail | undefined>) {
    if (!hasOrder(goods)) return
    trackGoods('cargo_btn_view_cargo_code', goods, 'code')
    void open(goods, 'dialog', () => prepareCodeShare(goods, loadDetail))
  }

  /** From the dialog on to the sheet, with the same poster. */
  function shareCode() {
    if (opening.value?.shared.isOwn) return show(opening.value, 'sheet')
    close()
    if (!opening.value || !mayShare()) return
    const { goods, shared } = opening.value
    void open(goods, 'sheet', async () => {
      // A sub-order's number isn't that of its goods source.
      if (goods.goodsId && !isBoard) await loadOpenGoods(goods.orderId)
      return shared
    })
  }

  /** A poster of the page's own making: in the dialog first, or in the sheet at once. */
  function shareOwn(goods: Sharable, where: Layer, prepare: () => Promise<Shared>) {
    void open(goods, where, async () => ({ ...(await prepare()), isOwn: true }), '正在生成分享码海报...')
  }

  return reactive({ opening, layer, share, showCode, shareCode, shareOwn, close, track })
}

export type GoodsSharing = ReturnType<typeof useGoodsSharing>
