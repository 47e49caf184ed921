/*
 * Shows a carrier the goods sources that are offered to its company and takes its quotes for them.
 * Both lists run through `offered` and differ only in the test that they pass to it. Sources are
 * found through `sourcesOfferedTo` for reading and quoting alike, so a company can quote only for
 * what is offered to it.
 */
import type {
  CarrierGoodsFilter,
  CarrierGoodsRow,
  pageQuoteMgmtAppoint,
  pageQuoteMgmtOpen,
  submitSupplierQuote,
} from '../../../src/api/goods/carrier-goods'
import type { PageQuery } from '../../../src/service/paging'
import { ok, page, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { sourcesOfferedTo, trade } from '../../trade/book'
import { QUOTE_STATUS_CODES } from '../../trade/codes'
import { addQuote, awardIfUnrivalled, latestQuoteOf } from '../../trade/deals/quotes'
import { companyNameOf } from '../../trade/parties'
import type { GoodsSource } from '../../trade/records'
import { deadlineOf, roundOf } from '../../trade/sources'
import { fitsFilter } from './list'
import { asRow } from './shapes'

const isAppointed = ({ shipment }: GoodsSource) => shipment.settlementInfo.enquiryRange === '20'

/**
 * Filters first on the source and then on the finished row, because the quote status exists only
 * once the row is made. A source without a quote of this company gets the code for 'invited'.
 * Codes are compared as text. A blank goods name matches each row that has a name.
 */
function offered(
  { of, user, people, body }: Call<unknown, PageQuery<CarrierGoodsFilter>>,
  isListed: (source: GoodsSource, companyId: string) => boolean,
) {
  const { filterModel: asked } = body
  const companyId = user.company?.companyId ?? ''
  const rows = sourcesOfferedTo(of(trade), user)
    .filter(source => isListed(source, companyId) && fitsFilter(source, asked))
    .map((source): CarrierGoodsRow => ({
      ...asRow(source),
      // The notices count the quotes of rivals.
      goodsSourceNoticeList: [],
      quoteStatus: QUOTE_STATUS_CODES[latestQuoteOf(source, companyId)?.status ?? 'invited'],
      quoteEtime: deadlineOf(source),
      creatorName: source.shipment.handlerName,
      publishMainBodyName: companyNameOf(people.companies, source.companyId),
    }))
    .filter(row =>
      (['enquiryRange', 'quoteStatus'] as const).every(
        code => !asked[code] || asked[code] === String(row[code]),
      ),
    )
    .filter(row => row.goodsName?.includes(asked.goodsName?.trim() ?? ''))
  // Paging comes last, so that pages are cut from the filtered rows.
  return page<typeof rows, CarrierGoodsRow>(rows, body)
}

/** What other shippers offer to the company as a carrier, and its quotes for that. */
const carrier = area()

carrier.on<typeof pageQuoteMgmtOpen>('S /goods-source-quote-mgmt/page-quote-mgmt-open', call =>
  offered(call, source => !isAppointed(source)),
)

// With `quoteFlag` the list holds whatever the company has quoted for, whether open or appointed;
// without it, only the appointed sources.
carrier.on<typeof pageQuoteMgmtAppoint>('S /goods-source-quote-mgmt/page-quote-mgmt-appoint', call =>
  offered(call, (source, companyId) =>
    call.body.filterModel.quoteFlag ? Boolean(latestQuoteOf(source, companyId)) : isAppointed(source),
  ),
)

carrier.on<typeof submitSupplierQuote>(
  'S /goods-source-quote/supplier-quote',
  'quoteAsCarrier',
  ({ of, user, body }) => {
    const source =
      sourcesOfferedTo(of(trade), user).find(({ id }) => id === body.goodsId) ?? refuse('货源不存在')
    // A quote made for round 1 is refused once the source is in round 2. This has to stand before
    // `addQuote`, which changes the book.
    if (body.currQuoteRounds !== roundOf(source)) refuse('报价轮次已变更，请刷新后重试')
    const quote = addQuote(of(trade), source, {
      bidderId: user.company!.companyId,
      unitPrice: String(body.inctaxUnitPrice),
    })
    awardIfUnrivalled(of(trade), source, quote)
    return ok()
  },
)

export default carrier
