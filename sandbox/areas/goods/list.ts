/*
 * Answers the goods list: it takes the sources that the user may see, filters them by organisation
 * and by the asked fields, orders them and cuts out a page. It also holds the tables of words by
 * which codes in the list are shown. `fitsFilter` is exported and leaves organisations out, so
 * another caller has to apply that filter itself, as the handler here does.
 */
import type { GoodsFilter, pageQueryGoods } from '../../../src/api/goods/goods-sources'
import { page } from '../../answer'
import { area } from '../../area'
import { sourcesOf, trade } from '../../trade/book'
import { GOODS_STATUS_CODES } from '../../trade/codes'
import { holds, is, isWithin } from '../../trade/entries'
import type { GoodsSource } from '../../trade/records'
import { organisationFilter } from '../account/organisations'
import { asRow } from './shapes'

/** All of a list's filter but the organisations. */
export function fitsFilter({ id, status, createdAt, shipment }: GoodsSource, asked: GoodsFilter) {
  // All conditions must hold together. A missing or empty status list lets each status through;
  // otherwise codes are compared as strings, so 30 and '30' match alike. For each end of the
  // route, the address text is tested against short name and detail joined by a space, such as
  // '太仓港 北环路1号', and province, city and area are tested one by one besides.
  const { shippingInfo: way, settlementInfo: terms } = shipment
  return (
    holds(asked.goodsId, id) &&
    is(asked.goodsParentId, shipment.goodsParentId) &&
    (!asked.goodsStatusList?.length ||
      asked.goodsStatusList.map(String).includes(GOODS_STATUS_CODES[status])) &&
    is(asked.publishMainBodyType, shipment.publishMainBodyType) &&
    is(asked.entrustType, terms.entrustType) &&
    is(asked.invoiceType, terms.invoiceType) &&
    is(asked.transportType, terms.transportType) &&
    // Nobody here has an agent for the whole process.
    is(asked.fullProcessFlag, 20) &&
    is(asked.handlerId, shipment.handlerId) &&
    holds(asked.customerName, shipment.customerName) &&
    holds(asked.customGoodsNo, shipment.customGoodsNo) &&
    holds(asked.alias, shipment.alias) &&
    holds(asked.startSiteShortName, way.sendAddrShortName) &&
    holds(asked.endSiteShortName, way.receiveAddrShortName) &&
    (['send', 'receive'] as const).every(
      end =>
        holds(
          String(asked[`${end}Addr`] ?? ''),
          `${way[`${end}AddrShortName`]} ${way[`${end}AddrDetail`]}`,
        ) &&
        (['Province', 'City', 'Area'] as const).every(level =>
          is(asked[`${end}Addr${level}`], way[`${end}Addr${level}`]),
        ),
    ) &&
    isWithin(createdAt, asked.startCreatedTime, asked.endCreatedTime)
  )
}

/**
 * The `sort` value that turns the list round. Any other value, or none, leaves the order of the
 * book.
 */
export const OLDEST_FIRST = '10'

/** The list of goods sources, and the words that its cards need. */
const list = area({
  tables: {
    dictionaries: {
      goods_status: {
        '10': '待提交',
        '20': '待审核',
        '30': '发布中',
        '40': '审核不通过',
        '50': '已完成',
        '60': '部分完成',
        '70': '已过期',
        '80': '已取消',
        '90': '已删除',
        '100': '待生效',
      },
      mt_waybill_status: {
        '100': '待确认',
        '120': '已确认',
        '316': '装货中',
        '410': '已装货',
        '416': '卸货中',
        '420': '已卸货',
        '500': '已签收',
        '535': '取消中',
        '540': '已取消',
      },
      supplier_quote_status: { '10': '未报价', '20': '已报价', '30': '未中标', '40': '已中标' },
      invoice_type: { '10': '不开票', '20': '开专票' },
      pvx_enquiry_type_common: { '10': '议价', '20': '一口价' },
      pvx_entrust_type: { '10': '普通', '20': '委托' },
      goods_entrust_type: { '10': '普通', '20': '委托' },
      driver_enquiry_range: { '10': '全平台', '20': '指定', '30': '货源码' },
      enterprise_enquiry_range: { '10': '公开', '20': '指定' },
      plf_driver_receive_flag: { '10': '是', '20': '否' },
      receivable_sett_method: { '10': '现结', '20': '月结', '99': '其他' },
      pvx_sett_unit: { '10': '吨', '20': '柜', '30': '车', '40': '方' },
      pay_channel: { '10': '余额支付', '20': '次数抵扣', '30': '优惠券抵扣' },
    },
  },
})

list.on<typeof pageQueryGoods>('S /goods/goods-source/page-query-goods', ({ of, user, body }) => {
  // A request without a filter is treated as an empty one, so the fields below can be read without
  // checks.
  const { filterModel: asked = {} } = body
  // Made once per request, then applied to each source.
  const isShown = organisationFilter(user, asked.orgIds)
  const found = sourcesOf(of(trade), user).filter(
    source => isShown(source.shipment.orgId) && fitsFilter(source, asked),
  )
  // Reverses in place, which is harmless to the book because `filter` has made a new array.
  if (asked.sort === OLDEST_FIRST) found.reverse()
  // Paging comes last, so that it works on the filtered and ordered list. `map` also passes the
  // index as a second argument, so a second parameter added to `asRow` would receive it.
  return page(found.map(asRow), body)
})

export default list
