/*
 * Describes the seeded goods sources as a table of short rows, along with the senders, terms and
 * routes that the rows share. A row is a Sketch, which shipmentOf can expand into a full payload,
 * plus its age and what happened to it afterwards. Rows are put together by spreading, so a later
 * part overrides an earlier one with the same key. Loads are written in tonnes or vehicles, but
 * waybill weights are in kg. The satisfies check at the end of the table tests each row against
 * SourceRow while keeping the row names as literal keys.
 */
import type { Goal } from '../other-side/steps'
import { DEMO_ID } from '../parties'
import type { GoodsSource, Order } from '../records'
import type { Sender, Sketch } from './shipments'

/** How far a waybill has come, the hours since it was made, and the net weights in kg where it has been weighed. */
export type WaybillRow = [goal: Goal, hoursAgo: number, load?: number, unload?: number]

/** A goods source and what has become of it. */
export interface SourceRow extends Sketch {
  /**
   * Fractions work: 0.1 is 2.4 hours. In the table a waybill's hoursAgo stays below daysAgo times
   * 24, so that no waybill is older than its source. The tightest case is takenLongAgo, where 18
   * days are 432 hours and the oldest waybill is 430 hours old.
   */
  daysAgo: number
  /** By default the demo company. */
  by?: Sender
  /** Quotes that wait for an answer. */
  quotes?: number
  /** Each by its name, the oldest first. */
  waybills?: Record<string, WaybillRow>
  /**
   * Names of drivers. The row that uses this also sets enquiryRange and plfDriverReceiveFlag in
   * its terms, because shipmentOf doesn't derive them from this list.
   */
  designated?: string[]
  /** For carriers. "ours" are quotes of the demo company. */
  story?: 'secondRound' | 'ordered' | 'oursWaiting' | 'oursInvited' | 'oursWon' | 'oursLost'
  /** The carrier of the sandbox that gets it; by default the first. */
  wonBy?: string
  /**
   * In the table, the rejected and cancelled rows give a reason, while the saved, inReview,
   * scheduled and expired ones do without.
   */
  end?: [status: GoodsSource['status'], reason?: string]
  /** What has become of its order. `dispatched`: the share that a carrier of the sandbox has passed on. */
  order?: Partial<Pick<Order, 'origin' | 'end' | 'carrierOrgId'>> & {
    /**
     * A fraction, not a quantity: seedOrder multiplies it by the shipment's pricingTotalQuantity.
     * Without it no waybill is made, and the weights below are then ignored.
     */
    dispatched?: number
    /** What its first driver has loaded and unloaded. */
    weights?: [load: number, unload: number]
    /**
     * Makes seedOrder build a tour from the shipment's goods, with three loading places and two
     * unloading places that don't depend on the row's way.
     */
    isTour?: boolean
  }
  /** The name of the order that it is a sub-order of. */
  partOf?: string
  isUnlisted?: boolean
}

/**
 * Besides being the default sender, it is the base of COLLEAGUE and the origin of the company id
 * in US, so a change here reaches both.
 */
export const DEMO: Sender = {
  companyId: DEMO_ID,
  createdBy: '82001',
  handlerId: '710001',
  handlerName: '赵云川',
  phone: '13800000001',
}
/**
 * Just companyId survives from DEMO, since the other four fields are overridden. Both senders
 * therefore belong to one company, and shipmentOf picks the same addresses for them.
 */
const COLLEAGUE = {
  ...DEMO,
  createdBy: '82002',
  handlerId: '710002',
  handlerName: '林晓禾',
  phone: '13800000002',
}
/**
 * Has a company id of its own although the sender is a person, because Sender requires one and
 * shipmentOf compares it with the owners of the addresses.
 */
const PERSON = {
  companyId: '620004',
  createdBy: '810004',
  handlerId: '710004',
  handlerName: '苏念安',
  phone: '13800000004',
}
/** Of the company with the classic home. */
export const METALS = {
  companyId: '61011',
  createdBy: '82011',
  handlerId: '710011',
  handlerName: '沈锦程',
  phone: '13800000011',
}
/**
 * The ids are empty strings because Sender requires the fields. shipmentOf copies the empty
 * handlerId into the payload, while name and phone are filled.
 */
export const STEELWORKS = {
  companyId: '64001',
  createdBy: '',
  handlerId: '',
  handlerName: '陶文博',
  phone: '13962950217',
}
export const FACTORY = {
  companyId: '64002',
  createdBy: '',
  handlerId: '',
  handlerName: '蒋雨晴',
  phone: '13861184520',
}

/**
 * For the carriers field of a row. Being a list with an entry, it makes forCarriers set
 * enquiryRange to '20', where an empty list gives '10'.
 */
export const US = [{ companyId: DEMO.companyId, companyName: '苏州云栈建材有限公司' }]

/**
 * Overrides the enquiryType '10' of USUAL_TERMS. It is kept apart from INVOICED so that rows can
 * combine the two or use either alone.
 */
export const FIXED = { enquiryType: '20' } as const
/**
 * Terms are merged one level deep, so lossDeductible replaces the usual object as a whole. That is
 * why all three of its fields are given, even if just one were to differ.
 */
export const INVOICED = {
  invoiceType: 20,
  networkMainBodyId: '71001',
  networkMainBodyName: '江苏岚岳网络货运有限公司',
  taxRate: '9',
  lossDeductible: { deductibleType: '1', deductibleValue: '3', goodsLostValue: '400' },
} as const
/**
 * Switches the receipt payment on and gives its amount together, where USUAL_TERMS has '0' and an
 * empty text. The enquiryType is left alone, so the row that uses this adds FIXED.
 */
const WITH_RECEIPT = {
  ...INVOICED,
  batchPaymentSwitch: '1',
  otherReceiptType: '21',
  receiptPaymentSwitch: '1',
  receiptAmount: '100',
} as const
/**
 * Sets advancePaymentFlag to '0' where USUAL_TERMS has '1', and fills in the amount that is empty
 * there. The row twoOffers uses it without FIXED and so keeps enquiryType '10', while inParts adds
 * FIXED.
 */
const IN_PARTS = {
  ...INVOICED,
  batchPaymentSwitch: '1',
  advancePaymentFlag: '0',
  advancePayment: '500',
} as const

/**
 * Belongs in a row's more, not in its terms: insuranceEntity sits at the top level of the payload,
 * and terms end up inside settlementInfo. The figures agree with each other, as 121600 x 2 /
 * 10,000 is 24.32.
 */
const GUARANTEED = {
  insuranceEntity: {
    buyGuarantee: '1',
    guaranteeType: '20',
    buyerType: '10',
    coverageLevel: '1',
    unitValue: '121600',
    unitServiceFee: '2',
    anticipateServiceCharge: '24.32',
  },
} as const

/**
 * Both places must match names in the address book exactly, and the goods need an entry in the
 * goods list as well as in VEHICLES. shipmentOf looks all of them up by text, and a misspelt one
 * makes it throw.
 */
export const STEEL = { way: '太仓港三号堆场 > 杭州崇贤钢材库', goods: '螺纹钢' }
export const COILS = { way: '南方不锈钢市场 > 宁波北仑堆场', goods: '热轧卷板' }
export const PIPES = { way: '上海桃浦建材仓 > 武汉阳逻港堆场', goods: '镀锌钢管' }
export const CEMENT = { way: '张家港水泥码头 > 南京龙潭搅拌站', goods: '袋装水泥' }
/**
 * Separate goods from CEMENT, not just another route: VEHICLES gives it a tank vehicle instead of
 * a fenced one, which also decides the weight when a load is given in vehicles, as in the row
 * entrusted.
 */
export const BULK_CEMENT = { way: '太仓港三号堆场 > 南京龙潭搅拌站', goods: '散装水泥' }
export const SAND = { way: '江阴砂石中转站 > 上海桃浦建材仓', goods: '机制砂' }
/**
 * The rows with these goods give their load in vehicles, so their weight in tonnes comes from the
 * rated load of the vehicle in VEHICLES.
 */
export const TILES = { way: '外高桥出口仓 > 无锡西站仓', goods: '瓷砖' }
const SUNDRIES = { way: '西站货场 > 崇贤港', goods: '日用百货' }

/**
 * Goes into wonBy of the row lostByUs, whose story has the demo company's quote lose. Without
 * wonBy, the first carrier of the sandbox would get it.
 */
const CARRIER_OF_CHANGZHOU = '63002'

// prettier-ignore
export const SOURCE_ROWS = {
  // The demo company's, the newest first.
  twoQuotes: { daysAgo: 0.1, ...STEEL, load: '30车', price: 2200, quotes: 2 },
  fixedPrice: { daysAgo: 0.2, ...CEMENT, load: '320吨', price: 58, terms: FIXED, more: { alias: '龙潭十二号仓补货', identifyCode: '62081735', identifyCodeName: '太仓港熟车' } },
  secondRound: { daysAgo: 0.9, ...PIPES, load: '600吨', price: 260, carriers: [], story: 'secondRound' },
  twoOffers: { daysAgo: 1, ...COILS, load: '160吨', price: 95, pictures: 2, terms: IN_PARTS, quotes: 2 },
  noQuotes: { daysAgo: 1.1, ...TILES, load: '4车', by: COLLEAGUE },
  saved: { daysAgo: 1.2, ...SAND, load: '200吨', price: 46, terms: FIXED, end: ['saved'] },
  inReview: { daysAgo: 1.3, ...BULK_CEMENT, load: '480吨', price: 72, terms: { ...INVOICED, ...FIXED }, end: ['inReview'] },
  scheduled: { daysAgo: 1.9, ...CEMENT, load: '96吨', price: 60, terms: FIXED, end: ['scheduled'] },
  simple: { daysAgo: 2, ...TILES, load: '2车', price: 1500, terms: FIXED, more: { tmplType: '50' } },
  designated: { daysAgo: 2.1, way: '张家港水泥码头 > 无锡西站仓', goods: '袋装水泥', load: '10车', price: 1080, terms: { enquiryRange: '20', plfDriverReceiveFlag: 20 }, designated: ['王建国', '陈志刚'], quotes: 1 },
  entrusted: { daysAgo: 2.2, ...BULK_CEMENT, load: '6车', price: 2300, terms: { ...FIXED, entrustType: 20, entrustUnitPrice: 0.5, entrustAmount: 3 } },
  partlyTaken: { daysAgo: 3, ...STEEL, load: '12车', price: 2150, quotes: 1, waybills: {
    matchSigned: ['signed', 19, 29_620, 29_580], matchUnloaded: ['unloaded', 9, 30_140, 30_080],
    matchAccepted: ['accepted', 3.6], matchLoaded: ['loaded', 3.3, 29_860],
  } },
  invoiced: { daysAgo: 3.1, ...BULK_CEMENT, load: '640吨', price: 70, terms: { ...INVOICED, ...FIXED, enquiryRange: '30' }, more: { identifyCode: '62081735', identifyCodeName: '太仓港熟车' }, waybills: {
    networkSigned: ['signed', 15, 31_580, 31_500], networkUnloaded: ['unloaded', 12.5, 32_000, 31_940],
    networkCreated: ['created', 6.1], networkLoaded: ['loaded', 5.2, 31_760],
  } },
  inParts: { daysAgo: 4, ...COILS, load: '96吨', price: 98, terms: { ...IN_PARTS, ...FIXED }, more: GUARANTEED, waybills: {
    inPartsSigned: ['signed', 30, 31_760, 31_700], inPartsUnloaded: ['unloaded', 16, 32_000, 31_940], inPartsLoaded: ['loaded', 6.8, 31_240],
  } },
  withReceipt: { daysAgo: 5, ...CEMENT, load: '96吨', price: 56, terms: { ...WITH_RECEIPT, ...FIXED }, waybills: {
    withReceiptSigned: ['signed', 46, 31_900, 31_820], withReceiptSigned2: ['signed', 49, 31_500, 31_480], withReceiptUnloaded: ['unloaded', 21, 32_000, 31_960],
  } },
  ordered: { daysAgo: 1.4, ...COILS, load: '900吨', price: 102, carriers: [], story: 'ordered' },
  taken: { daysAgo: 6, ...SAND, load: '128吨', price: 45, terms: { ...INVOICED, ...FIXED }, waybills: {
    networkSigned2: ['signed', 75, 31_360, 31_300], networkSigned3: ['signed', 78, 30_980, 30_900],
    networkUnloaded2: ['unloaded', 24, 31_840, 31_760], networkRisky: ['unloaded', 62, 31_420, 31_020],
  } },
  forCarriers: { daysAgo: 8, ...CEMENT, load: '1500吨', price: 62, carriers: [], quotes: 3 },
  rejected: { daysAgo: 10, ...PIPES, load: '64吨', price: 30, terms: { ...INVOICED, ...FIXED }, end: ['rejected', '运费单价明显低于该线路的市场价，请核实后重新发布'] },
  cancelled: { daysAgo: 12, ...TILES, load: '3车', price: 1480, quotes: 1, end: ['cancelled', '工地停工，暂不发货'] },
  expired: { daysAgo: 15, ...STEEL, load: '5车', price: 1900, terms: FIXED, end: ['expired'] },
  takenLongAgo: { daysAgo: 18, ...TILES, load: '2车', price: 1520, by: COLLEAGUE, waybills: { matchPaid2: ['paid', 430, 28_740, 28_740], matchPaid3: ['paid', 426, 29_260, 29_240] } },
  invoicedLongAgo: { daysAgo: 22, ...STEEL, load: '32吨', price: 74, terms: { ...INVOICED, ...FIXED }, waybills: { networkPaid2: ['paid', 524, 31_680, 31_640] } },
  cancelledLongAgo: { daysAgo: 25, ...BULK_CEMENT, load: '300吨', price: 68, terms: FIXED, end: ['cancelled', '已找到车'] },
  expiredLongAgo: { daysAgo: 28, ...SAND, load: '150吨', end: ['expired'] },
  pipesToWuxi: { daysAgo: 2.9, way: '上海桃浦建材仓 > 无锡西站仓', goods: '镀锌钢管', load: '8车', price: 1480, waybills: { matchCancelled: ['cancelled', 31], matchCreated: ['created', 3.9] } },
  coilsToHangzhou: { daysAgo: 3.4, way: '南方不锈钢市场 > 杭州崇贤钢材库', goods: '热轧卷板', load: '6车', price: 1950, pictures: 1, waybills: { matchPaid: ['paid', 52, 28_460, 28_440], matchCancelling: ['cancelling', 9.5, 28_920] } },
  cementToWuxi: { daysAgo: 3.6, way: '张家港水泥码头 > 无锡西站仓', goods: '袋装水泥', load: '160吨', price: 34, terms: { ...INVOICED, ...FIXED }, waybills: { networkPaid: ['paid', 55, 31_900, 31_860], networkCancelled: ['cancelled', 35], networkAccepted: ['accepted', 5.6] } },
  gravelToNanjing: { daysAgo: 3.7, way: '江阴砂石中转站 > 南京龙潭搅拌站', goods: '碎石', load: '200吨', price: 48, terms: { ...INVOICED, ...FIXED }, waybills: { networkCancelling: ['cancelling', 10, 31_120] } },

  // What other shippers offer to carriers.
  hall: { daysAgo: 0.15, ...COILS, load: '800吨', by: STEELWORKS, carriers: [] },
  hallFixedPrice: { daysAgo: 0.6, ...TILES, load: '20车', price: 1650, terms: FIXED, by: FACTORY, carriers: [] },
  offeredToUs: { daysAgo: 0.8, ...STEEL, load: '1200吨', price: 82, by: STEELWORKS, carriers: US },
  quotedByUs: { daysAgo: 1.5, ...CEMENT, load: '500吨', price: 64, by: FACTORY, carriers: [], story: 'oursWaiting' },
  invitedAgain: { daysAgo: 1.8, ...PIPES, load: '360吨', price: 270, by: STEELWORKS, carriers: US, story: 'oursInvited' },
  wonByUs: { daysAgo: 2.5, ...SAND, load: '640吨', price: 52, by: FACTORY, carriers: US, story: 'oursWon', order: { carrierOrgId: '9302' } },
  lostByUs: { daysAgo: 4.5, ...BULK_CEMENT, load: '2000吨', price: 78, by: STEELWORKS, carriers: [], story: 'oursLost', wonBy: CARRIER_OF_CHANGZHOU },

  // The personal shipper's.
  personalOpen: { daysAgo: 0.3, ...SUNDRIES, load: '1车', price: 1600, terms: FIXED, by: PERSON, more: { tmplType: '50' } },
  personalTaken: { daysAgo: 2.4, ...SUNDRIES, load: '2车', price: 1650, terms: FIXED, by: PERSON, more: { tmplType: '50' }, waybills: { personalUnloaded: ['unloaded', 10, 14_360, 14_360], personalLoaded: ['loaded', 4, 15_220] } },
  personalExpired: { daysAgo: 14, ...SUNDRIES, load: '1车', price: 1300, terms: FIXED, by: PERSON, more: { tmplType: '50' }, end: ['expired'] },

  // The metal trader's.
  metalsOpen: { daysAgo: 0.25, ...STEEL, load: '5车', price: 2180, by: METALS, quotes: 2 },
  metalsTaken: { daysAgo: 2.2, ...STEEL, load: '3车', price: 2160, by: METALS, waybills: { metalsSigned: ['signed', 44, 29_700, 29_660], metalsUnloaded: ['unloaded', 10.5, 30_060, 30_000], metalsLoaded: ['loaded', 3.5, 29_940] } },
  metalsInvoiced: { daysAgo: 3.5, way: '南方不锈钢市场 > 杭州崇贤钢材库', goods: '热轧卷板', load: '128吨', price: 66, terms: { ...INVOICED, ...FIXED }, by: METALS, waybills: { metalsPaid: ['paid', 70, 31_540, 31_500], metalsReceived: ['signed', 48, 31_860, 31_780], metalsArrived: ['unloaded', 14, 31_220, 31_180] } },
} satisfies Record<string, SourceRow>
