/*
 * Lists the goods sources that have become orders, and those in which the demo company passes its
 * own orders on. The rows are plain data: shared parts are spread first, and what a row sets after
 * them replaces them. The seeding takes the rows in the order in which they stand, and their names
 * and positions decide the fixed ids. A sub-order names its order in `partOf` and has to be
 * younger than it, as `partExpired` with 19 days is than `takenWeeksAgo` with 20.
 */
import {
  BULK_CEMENT,
  CEMENT,
  COILS,
  FACTORY,
  FIXED,
  METALS,
  PIPES,
  SAND,
  STEEL,
  STEELWORKS,
  TILES,
  US,
  type SourceRow,
} from './rows'

const GIVEN = { carriers: [], story: 'ordered' } satisfies Partial<SourceRow>
/**
 * The ids of `KUNSHAN` and, below, `HARBOUR` in the address book.
 */
const AT_KUNSHAN = { carrierOrgId: '9302' }
const AT_TAICANG = { carrierOrgId: '9303' }
/**
 * A row that sets its own `order` replaces this one as a whole, which is why `takenCancelled`
 * spreads `AT_KUNSHAN` again beside its end.
 */
const TAKEN = { carriers: US, story: 'oursWon', order: AT_KUNSHAN } satisfies Partial<SourceRow>
/**
 * For orders that didn't come from a quote. They still run through `oursWon`, because that story
 * makes the order; the rows then name their real origin.
 */
const ENTERED = { ...TAKEN, isUnlisted: true }

/** Goods sources that have become orders, beside `ordered`, `wonByUs` and `lostByUs`, which wait to be dispatched. */
// prettier-ignore
export const ORDER_ROWS = {
  // The demo company is the shipper.
  givenDispatching: { daysAgo: 3.3, ...CEMENT, load: '640吨', price: 61, ...GIVEN, order: { dispatched: 0.5, weights: [31_920, 31_860] } },
  givenDispatched: { daysAgo: 4.2, ...STEEL, load: '32吨', price: 80, ...GIVEN, order: { dispatched: 1, weights: [31_640, 31_620] } },
  givenDone: { daysAgo: 5.8, ...PIPES, load: '30吨', price: 265, ...GIVEN, order: { dispatched: 1, weights: [29_980, 29_940], end: 'done' } },
  givenCancelled: { daysAgo: 5.9, ...BULK_CEMENT, load: '960吨', price: 74, ...GIVEN, order: { end: 'cancelled' } },
  givenWeeksAgo: { daysAgo: 8.4, ...STEEL, load: '1600吨', price: 76, ...GIVEN, wonBy: '63003', order: { dispatched: 0.6, weights: [31_380, 31_340] } },
  givenForCoils: { daysAgo: 9.2, way: '南方不锈钢市场 > 上海桃浦建材仓', goods: '热轧卷板', load: '800吨', price: 52, ...GIVEN, wonBy: '63002', order: { dispatched: 0.5, weights: [30_860, 30_840] } },

  // It is the carrier.
  takenDispatching: { daysAgo: 5.2, ...COILS, load: '1200吨', price: 104, pictures: 2, by: STEELWORKS, ...TAKEN },
  takenDispatched: { daysAgo: 5.3, ...TILES, load: '6车', price: 1700, by: FACTORY, ...TAKEN },
  takenCancelled: { daysAgo: 5.4, ...CEMENT, load: '400吨', price: 63, by: FACTORY, ...TAKEN, order: { ...AT_KUNSHAN, end: 'cancelled' } },
  takenWeeksAgo: { daysAgo: 20, ...STEEL, load: '3000吨', price: 84, by: STEELWORKS, ...TAKEN },
  byHand: { daysAgo: 2.8, ...STEEL, goods: '镀锌钢管', load: '300吨', price: 86, by: STEELWORKS, ...ENTERED, order: { ...AT_TAICANG, origin: 'manual', isTour: true }, more: { alias: '崇贤库年底补货' } },
  byDispatch: { daysAgo: 3.4, ...SAND, load: '480吨', price: 50, by: FACTORY, ...ENTERED, order: { ...AT_TAICANG, origin: 'dispatch' } },

  // The metal trader has given it.
  givenByMetals: { daysAgo: 2.7, ...COILS, load: '480吨', price: 99, by: METALS, ...GIVEN, wonBy: '63002', order: { dispatched: 0.5, weights: [31_740, 31_700] } },
} satisfies Record<string, SourceRow>

/**
 * The loads of its five rows come to 840 of the order's 1200吨, 64 of them in the cancelled one, so
 * the order isn't passed on in full.
 */
const OF_COILS = { ...COILS, partOf: 'takenDispatching', terms: FIXED }
/**
 * Unlisted unless a row says otherwise, as `partOld` and `partExpired` do. `partOld` also drops
 * the fixed terms by setting empty ones. The three loads make 1440 of 3000吨.
 */
const OF_STEEL = { ...STEEL, partOf: 'takenWeeksAgo', terms: FIXED, isUnlisted: true }

/** In which the demo company has passed its orders on. */
// prettier-ignore
export const SUB_ORDER_ROWS = {
  partListed: { daysAgo: 4.8, ...OF_COILS, load: '320吨', price: 92, pictures: 2, waybills: { ofOrderAccepted: ['accepted', 6.6], ofOrderCreated: ['created', 6.3] } },
  partOpen: { daysAgo: 1.4, ...OF_COILS, load: '160吨', price: 90, isUnlisted: true, more: { alias: '北仑夜班' } },
  partOpen2: { daysAgo: 2.6, ...OF_COILS, load: '96吨', price: 93, isUnlisted: true },
  partForCarriers: { daysAgo: 3.6, ...OF_COILS, load: '200吨', price: 97, isUnlisted: true, carriers: [] },
  partCancelled: { daysAgo: 4.9, ...OF_COILS, load: '64吨', price: 85, isUnlisted: true, end: ['cancelled', '价格过低，无人接单'] },
  partWhole: { daysAgo: 5.1, ...TILES, partOf: 'takenDispatched', terms: FIXED, load: '6车', price: 1500, isUnlisted: true },
  partRecent: { daysAgo: 2.3, ...OF_STEEL, load: '640吨', price: 73, more: { identifyCode: '62094402' } },
  partOld: { daysAgo: 12, ...OF_STEEL, load: '480吨', price: 72, terms: {}, isUnlisted: false, quotes: 1, more: { identifyCode: '62117860' } },
  partExpired: { daysAgo: 19, ...OF_STEEL, load: '320吨', price: 66, isUnlisted: false, end: ['expired'] },
} satisfies Record<string, SourceRow>
