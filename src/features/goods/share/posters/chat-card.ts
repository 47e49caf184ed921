/*
 * Lays out the chat card as a tree of poster elements and draws nothing itself. The caller brings
 * the package name and decides whether the freight may show; the rest is read from the goods.
 */
import type { OrderGoods } from '@/api/goods/order-goods'
import { EnquiryType } from '@/configs/trade-codes'
import { column, image, row, text } from '@/kit/poster/elements'
import { ARROW_RIGHT_FILL_AT_2X_PNG, SHARE_GOODS_TAG_AT_2X_PNG } from '@/static/remote-pictures'
import { asText, isSameCode } from '@/utils/text'
import { formatTimeRangeLabel, mileageToKm } from '../share-texts'
import { DANGER, INK } from './look'

/**
 * A missing city becomes an empty text, so the arrow keeps a neighbour on either side.
 */
const city = (name = '') =>
  text(name, { grows: true, size: 32, colour: INK.strong, isBold: true, isCentred: true, maxLines: 1 })

const line = (label: string, value: string, colour = INK.strong) =>
  row(
    {},
    text(label, { width: 110, size: 20, colour: INK.quiet }),
    text(value, { grows: true, size: 20, colour, maxLines: 1 }),
  )

/**
 * A fixed freight of 1200 with the unit 吨 reads "1200元/吨"; a freight that is missing or 0 reads
 * "-". Other enquiry types read 议价. chatCard skips this function and prints "****" when the
 * freight is withheld.
 */
function freightOf({ enquiryType, netFreight, _pricingUnitName: unit = '' }: OrderGoods) {
  return isSameCode(enquiryType, EnquiryType.FIXED) ? `${netFreight || '-'}元/${unit}` : '议价'
}

/** The small picture on a chat's card. */
export function chatCard(
  goods: OrderGoods,
  { packName, showsFreight }: { packName: string; showsFreight: boolean },
) {
  // The goods line drops what is empty or 0: a weight of 30 without a volume gives
  // "name/30/package", with no doubled slash.
  const { address, goodsName, goodsTotalWeight, goodsTotalVolume } = goods
  // The panel of 352 and a padding of 24 above and below make 400, so the card is 500 by 400, the
  // 5:4 that WeChat shows on a chat card.
  return column(
    {
      width: 500,
      padding: 24,
      background: {
        to: 'bottom',
        stops: [
          [0, '#f5413c'],
          [1, '#fa763c'],
        ],
      },
    },
    column(
      { height: 352, padding: 16, gap: 18, radius: 12, background: INK.white },
      column(
        { padding: 12, radius: 8, background: '#fee8df' },
        row(
          { align: 'center' },
          city(address?.sendAddrCityName),
          image(ARROW_RIGHT_FILL_AT_2X_PNG, { width: 48, height: 48 }),
          city(address?.receiveAddrCityName),
        ),
        text(`预估里程: ${mileageToKm(goods.transportMileage) || '-'}KM`, {
          size: 20,
          colour: INK.plain,
          isCentred: true,
        }),
      ),
      line('车辆要求:', `${asText(goods.vehicleTypeName)} ${goods.vehicleTypeLength || '-'}米`),
      line('货物信息:', [goodsName, goodsTotalWeight, goodsTotalVolume, packName].filter(Boolean).join('/')),
      line('总运费: ', showsFreight ? freightOf(goods) : '****', DANGER),
      line('装货时间:', formatTimeRangeLabel(goods.loadStime, goods.loadEtime) || '--'),
      image(SHARE_GOODS_TAG_AT_2X_PNG, { width: 72, height: 36, at: { right: 16, bottom: 12 } }),
    ),
  )
}
