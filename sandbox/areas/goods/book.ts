import type { ShipmentPayload } from '../../../src/api/shipment/shipment-payload'
import { area } from '../../area'
import type { Account } from '../../people'

/** Each status with the platform's code for it. */
export const GOODS_STATUS_CODES = {
  saved: '10',
  inReview: '20',
  open: '30',
  rejected: '40',
  taken: '50',
  partlyTaken: '60',
  expired: '70',
  cancelled: '80',
  deleted: '90',
  scheduled: '100',
}

/** What a driver or a carrier asks for. */
export interface Quote {
  id: string
  bidder: { kind: 'driver' | 'carrier'; id: string }
  /** Yuan per pricing unit. */
  unitPrice: string
  quantity: number
  status: 'waiting' | 'accepted' | 'declined' | 'withdrawn'
  madeAt: Date
}

/** A shipment that was saved or published. */
export interface GoodsSource {
  id: string
  /** The number that people see. */
  code: string
  companyId: string
  /** The login of who sent it. */
  createdBy: string
  status: keyof typeof GOODS_STATUS_CODES
  createdAt: Date
  /** Missing while it is only saved. */
  publishedAt?: Date
  /** Whole, as it was sent. */
  shipment: ShipmentPayload
  quotes: Quote[]
}

export interface Trade {
  /** The newest first. */
  sources: GoodsSource[]
  lastId: number
}

export const sourcesOf = ({ sources }: Trade, { company }: Account) =>
  sources.filter(source => source.companyId === company?.companyId)

/** Undefined, too, for one of another company. */
export const findSource = (trade: Trade, user: Account, id: unknown) =>
  sourcesOf(trade, user).find(source => source.id === String(id))

/** Enters a shipment as saved. */
export function addSource(
  trade: Trade,
  owner: Pick<GoodsSource, 'companyId' | 'createdBy'>,
  shipment: ShipmentPayload,
  createdAt = new Date(),
) {
  const id = String(++trade.lastId)
  const day = createdAt.toLocaleDateString('sv').replaceAll('-', '')
  const source: GoodsSource = {
    id,
    code: `HY${day}${id.slice(-5)}`,
    ...owner,
    status: 'saved',
    createdAt,
    shipment,
    quotes: [],
  }
  trade.sources.unshift(source)
  return source
}

/** The book of the trade, of all companies. It begins with goods sources; areas answer from it: `call.of(trade)`. */
export const trade = area({ seed: (): Trade => ({ sources: [], lastId: 8_600_000 }) })
