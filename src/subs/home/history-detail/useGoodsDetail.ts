/*
 * Loads what a detail page needs and turns the main answer into `shown`, from which the sections
 * are drawn. The detail is one load and the side parts are others, so a slow or failed part
 * doesn't keep `shown` from being computed. `refresh` runs them all again, and is handed out for
 * use after an action.
 */
import { computed } from 'vue'
import { queryGoodsQuoteList } from '@/api/goods/goods-quotes'
import { getStatusAPI, queryGoodsDetail } from '@/api/goods/goods-sources'
import { queryNeedPayEntrustFeeAPI } from '@/api/payments/payments'
import { goodsOf } from '@/features/goods/goods-in-detail'
import { pricingUnitName } from '@/features/goods/labels'
import { findGuaranteeRegistration } from '@/features/guarantee/entity'
import { buildGuaranteeInfoRows } from '@/features/guarantee/info-rows'
import { fetchEntrustFeeConfig } from '@/features/payments/entrust-fee'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import { onReturn } from '@/hooks/on-return'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { useUserStore } from '@/store/user'
import { useWords } from './view/useWords'
import type { Shown } from './view/shown'

async function loadDetail(goodsId: string) {
  // Without the units, tonnes would read as vehicles for a moment.
  const [{ model }] = await Promise.all([queryGoodsDetail({ goodsId }), loadPriceTypeList()])
  // An answer without a model becomes a failed load, so whoever gets a result can count on a
  // detail.
  if (!model) throw new Error('The goods source has no detail')
  return model
}

/**
 * One id is asked for, so the first row is the answer. Without a row the counts are an empty
 * object, not undefined.
 */
async function loadWaybillCounts(goodsId: string) {
  const { model } = await getStatusAPI({ queryType: 1, goodsIds: [goodsId] })
  return model?.[0] ?? {}
}

async function loadSupplierQuotes(goodsId: string) {
  // The company is read from the store at each call, so a reload asks for the one of that moment.
  // A single page of up to 100 quotes is requested.
  const { model } = await queryGoodsQuoteList({
    filterModel: { companyId: useUserStore().companyModel?.companyId, goodsId, quoteSupplierPage: true },
    countTotal: true,
    currentPage: 1,
    pageLength: 100,
  })
  return model?.orchGoodsSourceQuoteSupplierList ?? []
}

async function loadGuaranteeRows(goodsId: string) {
  const first = await findGuaranteeRegistration(goodsId)
  if (!first) return []
  // The rate and the quantity are given a second time under the names `unitServiceFee` and
  // `totalQuantityUnits`, beside the registration's own fields.
  const guarantee = { ...first, unitServiceFee: first.guaranteeRate, totalQuantityUnits: first.quantityUnits }
  return buildGuaranteeInfoRows(guarantee, 'history-detail')
}

/** In yuan. Where entrusting is free nothing is owed, and what can't be told isn't claimed. */
async function loadUnpaidFee(goodsId: string) {
  const config = await fetchEntrustFeeConfig()
  // A known price of 0 ends here without a second request. With no config at all the fee is still
  // asked for, and a failure of that request counts as 0.
  if (config && !config.unitPrice) return 0
  const answer = await queryNeedPayEntrustFeeAPI({ goodsId }).catch(() => undefined)
  return answer?.model?.entrustFee ?? 0
}

/** What one page knows of its goods source. The parts load side by side, and again at each return. */
export function useGoodsDetail(goodsId: string, viewType?: string) {
  const source = useLoaded(() => loadDetail(goodsId))
  const parts = {
    waybillCounts: useLoaded(() => loadWaybillCounts(goodsId)),
    supplierQuotes: useLoaded(() => loadSupplierQuotes(goodsId)),
    guaranteeRows: useLoaded(() => loadGuaranteeRows(goodsId)),
    unpaidFee: useLoaded(() => loadUnpaidFee(goodsId)),
  }
  // `Object.values` takes in whatever `parts` holds, so a part added above is refreshed without a
  // change here.
  const refresh = () => refreshParts([source], Object.values(parts))
  onReturn(refresh)

  const words = useWords()
  // Undefined until the detail is there, which callers must check. `words` is passed on as the
  // reactive object itself, so labels computed from it follow dictionaries that arrive later.
  const shown = computed((): Shown | undefined => {
    const detail = source.data.value
    if (!detail) return undefined
    const goods = goodsOf(goodsId, detail)
    return { detail, goods, viewType, unit: pricingUnitName(goods.pricingUnit), words }
  })

  return { ...parts, detail: source, shown, refresh }
}

export type GoodsDetail = ReturnType<typeof useGoodsDetail>
