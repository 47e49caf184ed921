// The records of the trade. Money is yuan as a decimal text, weights are kilograms, distances are metres.
import type { ShipmentPayload } from '../../src/api/shipment/shipment-payload'
import type {
  GOODS_STATUS_CODES,
  RISK_LEVEL_CODES,
  STATEMENT_PAYMENT_CODES,
  WAYBILL_KIND_CODES,
  WAYBILL_STATUS_CODES,
} from './codes'
import type { Driver, Fleet, KnownDriver } from './fleet/records'
import type { Stop } from './places'

export interface Trade {
  /** The newest first, like the other two. */
  sources: GoodsSource[]
  orders: Order[]
  waybills: Waybill[]
  lastId: number
  /** All of the platform's. */
  drivers: Driver[]
  /** By company. */
  fleets: Map<string, Fleet>
}

/** A shipment that was saved or published. */
export interface GoodsSource {
  id: string
  companyId: string
  /** The login of who sent it. */
  createdBy: string
  status: keyof typeof GOODS_STATUS_CODES
  createdAt: Date
  /** Missing while it is only saved. */
  publishedAt?: Date
  /** As it was sent, with all later changes: price, quantity, designated drivers, entrusting. */
  shipment: ShipmentPayload
  /** The oldest first. */
  quotes: Quote[]
  /** The deadlines of the second and the third round of carriers' quotes; the first stands in the shipment. */
  laterRounds: string[]
  /** A price that counts from a later time on. */
  nextPrice?: { unitPrice: string; from: string }
  /** While it runs, a share of its freight is frozen in the company's deposit. */
  isCoveredByDeposit?: boolean
  /** Why it was refused, cancelled or deleted. */
  reason?: string
  /** Once the entrust fee is paid: a code of the dictionary "pay_channel". */
  entrustPaidBy?: string
  /** The transport management made it for an order: no list of goods shows it, and its id is told to nobody. */
  isUnlisted?: boolean
  /** When the sandbox began with it. The other side leaves it alone. */
  seededAt?: Date
}

/** What a driver or a carrier asks for. */
export interface Quote {
  id: string
  /** A driver for a source that looks for drivers, else a company. */
  bidderId: string
  round: number
  /** With or without margin or tax, as the source names its own price; '' while only invited. */
  unitPrice: string
  /** In the source's pricing unit. */
  quantity: number
  /** Invited: asked into a further round. Withdrawn: its waybill or order was cancelled. */
  status: 'invited' | 'waiting' | 'accepted' | 'declined' | 'withdrawn'
  madeAt: Date
}

/**
 * A goods source that was given to a carrier. Route and goods are the source's, price and quantity the quote's.
 * The carrier passes it on in sub-orders: goods sources of their own that name it.
 */
export interface Order {
  id: string
  sourceId: string
  quoteId: string
  shipperId: string
  carrierId: string
  /** Which of the carrier's organisations has taken it on. Without one it is the whole company's. */
  carrierOrgId?: string
  /** Beside quotes, the carrier's transport management makes orders: by hand, or by dispatch. */
  origin: 'quote' | 'manual' | 'dispatch'
  createdAt: Date
  /** Until then its status follows what is passed on: see `statusOfOrder`. */
  end?: 'done' | 'cancelled'
  /** Only one made by hand can have more places and goods than a shipment holds. */
  tour?: { stops: Omit<Stop, 'id'>[]; goods: WaybillGoods[] }
  /** What the two have agreed to settle it with. */
  statement?: Statement
  /** When the sandbox began with it. The other side leaves it alone. */
  seededAt?: Date
}

export interface Statement {
  id: string
  amount: string
  remark: string
  /** Names of files. */
  contracts: string[]
  sheets: string[]
  /** The newest first. */
  payments: { amount: string; status: keyof typeof STATEMENT_PAYMENT_CODES }[]
}

export type WaybillStatus = keyof typeof WAYBILL_STATUS_CODES

/** One vehicle's load. It starts as a copy of its source's terms, which may change afterwards. */
export interface Waybill {
  id: string
  kind: keyof typeof WAYBILL_KIND_CODES
  companyId: string
  orgId: string
  handlerId: string
  /** Missing for one of the transport management. */
  sourceId?: string
  /** Missing for one of the transport management. */
  quoteId?: string
  alias: string
  /** Once it has been edited here; until then the source's own counts. */
  sourceAlias?: string
  remark: string
  /** In the order in which they are visited. */
  stops: WaybillStop[]
  mileage: number
  goods: WaybillGoods[]
  /** With the vehicle that they take. */
  driver: KnownDriver
  freight: Freight
  /** What the transport management books beside the driver's freight. */
  fees?: WaybillFee[]
  /** Of one that is driven for an order: what concerns only the company that gave the order. */
  consignor?: {
    /** It may correct the waybill like its own. */
    isFullProcess?: boolean
    /** What the carrier keeps from it. */
    hiddenFields?: string[]
    /** What its own transport management books. */
    fees?: WaybillFee[]
    isReconciled?: boolean
  }
  /** The transport management has had its driver found on the platform. */
  isMatched?: boolean
  /** The oldest first. */
  priceChanges?: PriceChange[]
  status: WaybillStatus
  /** The oldest first: it begins with the creation. */
  history: WaybillStep[]
  photos: Photo[]
  /** While it is being cancelled, and afterwards. */
  cancellation?: { by: 'shipper' | 'driver'; reason: string; statusBefore: WaybillStatus }
  receipt: Receipt
  /** What risk control objects to, while it does. */
  risk?: { findings: Finding[] }
  /** The oldest first. */
  appeals?: Appeal[]
  /** Once somebody has begun to pay. */
  payment?: Payment
  /** Pictures that prove a payment outside the platform, by their keys in the file storage. */
  vouchers?: { key: string; name: string }[]
  /** The oldest first. */
  reversals?: Reversal[]
  /** What the shipper says of the driver. */
  evaluation?: { grades: { categoryId: string; stars: number; comment: string }[]; followUp?: string }
  /** Of one that was written by hand. */
  tms?: TmsNotes
  /** What it takes of a carrier order without a sub-order between, in that order's unit. */
  share?: { orderId: string; quantity: number }
  /** The shipper has signed the contract with their own driver. */
  hasCarryContract?: boolean
  /** When the sandbox began with it. The other side leaves it alone. */
  seededAt?: Date
}

/** What only the transport management knows of a waybill. */
export interface TmsNotes {
  openedAt: Date
  customerId?: string
  line?: { id: string; name: string }
  lineMileage?: number
  pricingUnit?: string
  trailerPlate?: string
  carrier?: { id: string; name: string }
  isHiddenFromDriver: boolean
  invoicesDriverCosts: boolean
}

export interface WaybillStop extends Stop {
  /** The entry of the address book that it was taken from. */
  bookId?: string
  /** As planned, in the platform's texts. */
  window?: { from?: string; until?: string }
  /** Once the goods are loaded or unloaded here. The quantity is in the freight's unit. */
  weighing?: { gross: number; net: number; quantity: number; at: Date }
}

export interface WaybillGoods {
  name: string
  /** Codes of the goods categories and of the dictionary "pvx_pack_type". */
  category: string
  pack: string
  /** As planned. */
  weight: number
  /** Cubic metres. */
  volume?: number
  pieces?: number
}

export interface Freight {
  /** A code of the dictionary "pvx_pricing_unit". */
  unit: string
  /** As agreed. */
  quantity: number
  /** With or without the margin, as the terms say: see `bothPrices`. */
  unitPrice: string
  /** Invoice, margin, deductions, rounding, instalments and receipt. */
  terms: Omit<ShipmentPayload['settlementInfo'], 'unitPrice'>
  /** How its cargo guarantee was bought: by the shipper, by the driver at their wish, or afterwards. */
  guaranteeScene?: '10' | '20' | '40'
  /** What the shipper pays for it. */
  guaranteeFee?: string
}

export interface WaybillFee {
  /** Of one of the company's kinds of cost. */
  code: string
  amount: string
  /** Of a freight: a code of the dictionary "tms_sett_method". */
  method?: string
  /** The pricing rule that worked it out; missing for one that was typed. */
  rule?: { name: string; formula: string }
}

/** Unit prices without the margin. */
export interface PriceChange {
  from: number
  to: number
  at: Date
  /** The name of who changed it. */
  by: string
}

export interface WaybillStep {
  id: string
  status: WaybillStatus
  at: Date
  /** The name of who took the step. */
  by: string
  remark?: string
}

export interface Photo {
  id: string
  kind: 'ticket' | 'vehicle' | 'other'
  /** In the file storage. */
  key: string
  stepId: string
  stopId?: string
}

/** A step that was taken back, with what it had recorded. */
export interface Reversal extends Omit<WaybillStep, 'id'> {
  weighing?: WaybillStop['weighing']
  photos: Photo[]
}

/** The freight is due in up to three parts: after loading, on arrival, and when the signed papers are back. */
export type FreightPart = 'load' | 'arrival' | 'papers'

/** How far the shipper has received a waybill. What it comes to is never stored: see `settle`. */
export interface Receipt {
  /** Waiting: the driver has yet to agree to getting less. */
  parts: Partial<Record<FreightPart, { status: 'waiting' | 'confirmed'; at: Date; by: string }>>
  decisions: Decisions
  /** Why it is marked as a problem waybill, while it is. */
  problem?: string
  /** Once it is handed in for the review before its payment. */
  review?: { status: 'waiting' | 'passed' | 'failed'; at: Date }
  /** Noted on the signed papers. */
  number?: string
  remark?: string
}

/** What the shipper has set themselves. Where they haven't, the terms count. */
export interface Decisions {
  loadFreight?: string
  /** What is held back for the papers, and what is paid for them in the end. */
  heldFreight?: string
  papersFreight?: string
  lossDeduction?: string
  fixedDeduction?: string
  otherDeduction?: string
  otherReason?: { type?: number; remark?: string }
  subsidy?: string
  /** A code of the dictionary "pvx_auto_round_type". */
  rounding?: string
}

export interface Finding {
  name: string
  text: string
  level: keyof typeof RISK_LEVEL_CODES
}

/** The shipper's answer to what risk control has found. */
export interface Appeal {
  reason: string
  /** From keys in the file storage to names. */
  files: Record<string, string>
  /** The name of who appealed. */
  by: string
  at: Date
  /** Missing while it is under review. */
  verdict?: { isUpheld: boolean; remark: string; at: Date }
}

export interface Payment {
  method: 'online' | 'offline'
  status: 'pending' | 'paid' | 'failed'
  amount: string
  at: Date
}
