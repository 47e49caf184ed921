/*
 * Puts together the vehicles that can be asked for with certain goods: the lengths, each marked
 * when too short, and the types, each with its lengths and its suitability. `loadVehicleOffer`
 * loads both side by side and rejects when one of its requests does. The proposal for goods that
 * need cooling is loaded on its own.
 */
import { getByGoodsTypeCode, queryVehicleCodeLength, type NamedVehicleType } from '@/api/cargo/vehicles'
import { loadDictionary } from '@/features/platform/dictionaries'
import { asText, isSameCode } from '@/utils/text'
import { isTooShortFor, VEHICLE_LENGTH_SPECS, type Load } from './lengths'

export interface VehicleType {
  code: string
  name: string
  /** Those in which it is built. */
  lengths: string[]
  /** For the goods at hand. */
  suitability: 'fine' | 'discouraged' | 'forbidden'
}

/** The vehicles that can be asked for, for certain goods. */
export interface VehicleOffer {
  lengths: { value: string; isTooShort: boolean }[]
  types: VehicleType[]
  /** Whether "any length" and "any type" are among them. */
  allowsUnlimited: boolean
}

export interface CarriedGoods extends Load {
  goodsType?: string
  tempCtrlRangeType?: number
}

async function loadLengths() {
  const told = (await loadDictionary('car_length_enum')).map(({ dictValue }) => asText(dictValue))
  // The comparison drops empty, zero and non-numeric texts.
  const lengths = [...new Set(told.filter(length => Number(length) > 0))]
  // Without a usable length in the dictionary, those of the built-in table are offered.
  return lengths.length ? lengths : VEHICLE_LENGTH_SPECS.map(({ length }) => length)
}

async function loadTypes(goodsTypeCode?: string) {
  const [names, built, unsuited] = await Promise.all([
    loadDictionary('own_car_type'),
    queryVehicleCodeLength(undefined),
    goodsTypeCode ? getByGoodsTypeCode({ goodsTypeCode }) : undefined,
  ])
  // Without a goods type both lists are undefined, and every type comes out as fine.
  const { forbiddenList, notRecommendedList } = unsuited?.model ?? {}

  return names.map(({ dictValue, valueName: name }): VehicleType => {
    const code = asText(dictValue)
    const isIn = (list?: NamedVehicleType[]) =>
      list?.some(type => isSameCode(type.vehicleTypeCode, code) || type.vehicleTypeName === name)
    // A type on both lists is forbidden.
    const suitability = isIn(forbiddenList) ? 'forbidden' : isIn(notRecommendedList) ? 'discouraged' : 'fine'
    // A type without known lengths gets none, and `typeOptions` then enables it at most while "any
    // length" is chosen.
    return { code, name, lengths: built.model?.typeToLength?.[code] ?? [], suitability }
  })
}

export async function loadVehicleOffer(goods: CarriedGoods, allowsUnlimited: boolean): Promise<VehicleOffer> {
  const [lengths, types] = await Promise.all([loadLengths(), loadTypes(goods.goodsType)])
  return {
    lengths: lengths.map(value => ({ value, isTooShort: isTooShortFor(goods, value) })),
    types,
    allowsUnlimited,
  }
}

/** The codes of the types that keep the goods' temperature. They are only a proposal, so it never rejects. */
export async function loadColdChainTypes({ tempCtrlRangeType }: CarriedGoods) {
  if (!tempCtrlRangeType) return []
  const pairs = await loadDictionary('temp_ctrl_range_type_car').catch((error: unknown) => {
    console.error('[cold chain]', error)
    return []
  })
  // In this dictionary the key is the temperature range and the name holds a type's code; one
  // range may have several pairs.
  const suited = pairs.filter(({ dictValue }) => Number(dictValue) === Number(tempCtrlRangeType))
  return [...new Set(suited.map(({ valueName }) => asText(valueName)))]
}
