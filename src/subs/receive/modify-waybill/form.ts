// What can be corrected on a waybill, and what its state puts out of reach.
import type { WaybillEnds } from '@/api/waybills/waybill-addresses'
import type { WaybillDetail, WaybillWeights } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import { newAddress, type Address, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { getUnitPrice } from '@/features/receiving/prices/fp-price'
import { lossBetween } from '@/features/waybills/loss/loss'
import { hasReached } from '@/features/waybills/model/progress'
import { formatDate } from '@/utils/dates'
import { kgToTonnes, numberOf, truncateTon4 } from '@/utils/figures'
import { pick } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'

/** The loading, or the unloading. Weights are tonnes; what is missing is ''. */
export interface Handling {
  address: Address
  time: string
  net: string
  gross: string
  quantity: string
}

export interface ModifyWaybillForm extends Record<Side, Handling> {
  /** Without the price difference. */
  unitPrice: string
  goodsAlias: string
  waybillAlias: string
  remark: string
}

export interface StoredWaybill {
  detail: Partial<WaybillDetail>
  times?: Partial<Record<Side, string>>
  weights?: WaybillWeights
  /** Missing when they couldn't be had. */
  ends?: WaybillEnds
}

/** What makes two addresses the same place, whichever entry of the address book they come from. */
export const placeOf = (address: Address) => pick(address, 'longitude', 'latitude', 'detail', 'shortName')

export const END_SPELLINGS = { load: 'departureWithStreet', unload: 'destinationWithStreet' } as const

const weightKgToTonText = (kilograms?: number) => asText(kgToTonnes(kilograms, { decimals: 4 }))

export function createModifyWaybillForm({ detail, times, weights, ends }: StoredWaybill): ModifyWaybillForm {
  const handling = (side: Side): Handling => ({
    address: ends ? readAddress(END_SPELLINGS[side], ends) : newAddress(),
    time: formatDate(times?.[side]),
    net: weightKgToTonText(weights?.[`${side}Weight`]),
    gross: weightKgToTonText(weights?.[`${side}RoughGoodsWeight`]),
    quantity: asText(weights?.[`${side}Quantity`]),
  })
  return {
    unitPrice: asText(numberOf(getUnitPrice(detail))),
    goodsAlias: asText(detail.alias),
    waybillAlias: asText(detail.vehicleInfoDTO?.waybillAlias),
    remark: asText(detail.remark),
    load: handling('load'),
    unload: handling('unload'),
  }
}

/** `rest`: the weights and the photos. */
export type Locks = Record<Side, Record<'address' | 'time' | 'rest', boolean>>

export const LOAD_TIME_RISK_MESSAGE = '由于触发风控逻辑，已装货后运单不允许修改装货时间'

/** A waybill has been loaded, or unloaded, when its status says so or it has passed that node. */
export function locksOf(status: string | undefined, nodeStatuses: unknown[], isRiskWatched: boolean): Locks {
  const [isLoaded, isUnloaded] = [WaybillStatus.LOADED, WaybillStatus.UNLOADED].map(
    step =>
      hasReached({ waybillStatus: status }, step) || nodeStatuses.some(passed => isSameCode(passed, step)),
  )
  return {
    load: { address: false, time: isRiskWatched && isLoaded, rest: false },
    unload: { address: !isLoaded && !isUnloaded, time: !isUnloaded, rest: !isUnloaded },
  }
}

/** There is none without both weights. */
export function deficitOf({ load, unload }: ModifyWaybillForm) {
  const { difference } = lossBetween(load.net, unload.net)
  const size = load.net && difference && truncateTon4(difference)
  return size ? { label: difference.lt(0) ? '涨吨' : '亏吨', text: `${size}吨` } : undefined
}
