/*
 * Judges whether a vehicle length is too short for a load, from a table of what each length
 * usually carries and may at most be asked to take. The load's totals are shared evenly over its
 * vehicles and compared with the limits of the entry for that length. Where the limits or the
 * number of vehicles are missing, the length passes.
 */
import { PricingUnit } from '@/configs/trade-codes'

interface LengthSpec {
  /** Metres, as the platform spells them. */
  length: string
  /** What such a vehicle usually carries, in tonnes and cubic metres. */
  weight: string
  volume: string
  /** The most that it may be asked to take, in tonnes and cubic metres. */
  most?: { weight: number; volume: number }
}

/**
 * The entries from 6.2 metres up have no `most`, so `isTooShortFor` rules none of them out.
 */
export const VEHICLE_LENGTH_SPECS: LengthSpec[] = [
  { length: '1.4', weight: '0.25-0.4', volume: '2-3', most: { weight: 3, volume: 5 } },
  { length: '1.8', weight: '0.5-0.8', volume: '1.8-3.8', most: { weight: 3, volume: 6 } },
  { length: '2.7', weight: '0.8-1.2', volume: '3.7-6.5', most: { weight: 3, volume: 10 } },
  { length: '3.3', weight: '1-1.5', volume: '6.3-10.7', most: { weight: 6, volume: 15 } },
  { length: '3.8', weight: '1.2-2', volume: '7.2-12.3', most: { weight: 8, volume: 15 } },
  { length: '4.2', weight: '1.5-2', volume: '10.3-22.2', most: { weight: 13, volume: 25 } },
  { length: '5', weight: '4-6', volume: '17.3-26.4', most: { weight: 20, volume: 60 } },
  { length: '6.2', weight: '6-10', volume: '20.5-32.7' },
  { length: '6.8', weight: '6-10', volume: '34.7-49.5' },
  { length: '7.7', weight: '8-12', volume: '39.6-56.1' },
  { length: '8.2', weight: '8-12', volume: '42.4-59.7' },
  { length: '8.7', weight: '8-12', volume: '45.1-63.3' },
  { length: '9.6', weight: '10-18', volume: '50.1-69.9' },
  { length: '11.7', weight: '18-32', volume: '64.4-91.3' },
  { length: '12.5', weight: '18-32', volume: '69-97.5' },
  { length: '13', weight: '18-32', volume: '71.9-101.4' },
  { length: '13.7', weight: '25-35', volume: '75.9-123.3' },
  { length: '15', weight: '25-35', volume: '83.4-135' },
  { length: '16', weight: '25-35', volume: '89.1-144' },
  { length: '17.5', weight: '25-35', volume: '97.8-157.5' },
]

/** "5.0" is "5". */
export const isSameLength = (one: string, other: string) => one === other || Number(one) === Number(other)

/**
 * Undefined for a length that the table lacks, also for '', which counts as 0.
 */
export const findLengthSpec = (length: string) =>
  VEHICLE_LENGTH_SPECS.find(spec => isSameLength(spec.length, length))

export interface Load {
  pricingUnit?: string
  /**
   * The number of vehicles when `pricingUnit` is that of vehicles.
   */
  pricingTotalQuantity?: number
  goodsTotalWeight?: number
  goodsTotalVolume?: number
}

/** Only goods that are counted in vehicles tell what each vehicle has to take. */
export function isTooShortFor(load: Load, length: string) {
  const { pricingUnit, pricingTotalQuantity: vehicles, goodsTotalWeight = 0, goodsTotalVolume = 0 } = load
  const most = findLengthSpec(length)?.most
  // Also keeps a quantity of 0 from the division below.
  if (!most || !vehicles || pricingUnit !== PricingUnit.VEHICLE) return false
  // Either excess is enough, and the exact limit still fits: 70 tonnes in 10 vehicles are 7 each,
  // too much for 3.3 (6) but not for 3.8 (8).
  return goodsTotalWeight / vehicles > most.weight || goodsTotalVolume / vehicles > most.volume
}
