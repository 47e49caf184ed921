/*
 * Reports views of the goods detail page and taps on its share code. A view makes two events: a
 * plain one as soon as the page shows, and a fuller one when the detail arrives, since route,
 * goods and vehicle are known only then.
 */
import { watch, type Ref } from 'vue'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import { getShipperTypeLabel } from '@/features/account/shipper-type'
import { findsDriver } from '@/features/goods/kinds'
import { onShow } from '@/kit/pages'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { globalTracker, trackEvent } from '@/utils/track'
import type { Shown } from './view/shown'

export const PAGE_NAME = 'qhnhz_fsrc_detail_ship'

/**
 * Parts missing from the detail leave their fields undefined and don't stop the event. The
 * scenario is 'B2C' if the goods source looks for a driver, otherwise 'B2B'.
 */
function trackDetail({ goodsSource, goodsInfo, lineAddress: line, transportInfo }: GoodsSourceDetail) {
  globalTracker.track('ch_consignor_appDetails', {
    shipper_type: getShipperTypeLabel(useUserStore().companyModel),
    fsrc_id: goodsSource?.goodsId,
    fsrc_type: goodsSource?.enquiryType,
    matching_scenario: findsDriver(goodsSource ?? {}) ? 'B2C' : 'B2B',
    origin_province: line?.sendAddrProvinceName,
    origin_city: line?.sendAddrCityName,
    origin_province_code: line?.sendAddrProvince,
    origin_city_code: line?.sendAddrCity,
    destination_province: line?.receiveAddrProvinceName,
    destination_city: line?.receiveAddrCityName,
    destination_province_code: line?.receiveAddrProvince,
    destination_city_code: line?.receiveAddrCity,
    mileage_segment: line?.transportMileage,
    goods_type: goodsInfo?.goodsType,
    need_vehicle_count: goodsInfo?.pricingTotalQuantity,
    vehicle_model_length: transportInfo?.vehicleTypeLength,
    vehicle_model_length_list: transportInfo?.vehicleRelList,
  })
}

/** Each show counts at once, and again with the detail that it has brought. */
export function useViewTracking(detail: Ref<GoodsSourceDetail | undefined>) {
  // Links the two events: a show sets it and the next change of the detail uses it up. A reload
  // without a new show therefore isn't counted as another view.
  let isDue = false
  onShow(() => {
    trackEvent(PAGE_NAME, { page_name: PAGE_NAME })
    isDue = true
  })
  watch(detail, loaded => {
    if (loaded && isDue) trackDetail(loaded)
    isDue = false
  })
}

/**
 * Both ids of the codes kind are sent as text, through `asText`, while the goods' id goes as it
 * is.
 */
export const trackShareEntry = (goods: Shown['goods']) =>
  trackEvent('cargo_btn_view_share_code', {
    page_name: PAGE_NAME,
    shipper_id: asText(useUserStore().userModel?.userBaseId),
    fsrc_id: goods.goodsId,
    invoice_type: asText(goods.invoiceType),
  })
