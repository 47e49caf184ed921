/*
 * Supplies the dictionaries of vehicle types, lengths and temperatures, and tells which lengths a
 * type comes in and which types don't suit some goods. Type codes come from the shared TYPES table
 * throughout, so dictionaries and answers agree.
 */
import type { getByGoodsTypeCode, queryVehicleCodeLength } from '../../../src/api/cargo/vehicles'
import { ok } from '../../answer'
import { area } from '../../area'
import { codeOf, LENGTHS, TYPES, type TypeName } from '../../trade/fleet/vehicle-types'

/** By the group of a goods category. */
const UNSUITED: Record<string, { forbidden: TypeName[]; discouraged: TypeName[] } | undefined> = {
  '11': { forbidden: ['冷藏'], discouraged: ['厢式保温', '棉被车'] },
  '12': { forbidden: ['冷藏', '罐式车', '面包车'], discouraged: ['厢式', '厢式保温'] },
  '13': { forbidden: ['冷藏', '厢式保温', '面包车', '依维柯'], discouraged: ['平板'] },
}

/**
 * Turns name → code round into pairs of code and name.
 */
const NAMES = Object.entries(TYPES).map(([name, [code]]): [string, string] => [code, name])

export const TEMPERATURES: Record<string, string> = {
  '0': '常温',
  '1': '恒温:10℃~25℃',
  '2': '冷藏:0℃~10℃',
  '3': '冷冻:-18℃以下',
}

/**
 * The listed dictionaries are pairs because a key may repeat: temperature '2' goes with two
 * vehicle types, and an object would keep only the last.
 */
const vehicleTypes = area({
  tables: {
    dictionaries: {
      temp_ctrl_range: TEMPERATURES,
    },
    listedDictionaries: {
      car_type: NAMES,
      own_car_type: NAMES,
      car_length_enum: LENGTHS.map(length => [length, `${length}米`]),
      temp_ctrl_range_type_car: [
        ['1', codeOf('厢式保温')],
        ['1', codeOf('棉被车')],
        ['2', codeOf('冷藏')],
        ['2', codeOf('厢式保温')],
        ['3', codeOf('冷藏')],
      ],
    },
  },
})

vehicleTypes.on<typeof queryVehicleCodeLength>('S /vehicle/vehicle-code-length', () => {
  // Both limits are included: a type from 4.2 to 9.6 metres keeps those two lengths if LENGTHS has
  // them.
  const built = Object.values(TYPES).map(([code, shortest, longest]): [string, string[]] => [
    code,
    LENGTHS.filter(length => Number(length) >= shortest && Number(length) <= longest),
  ])
  return ok({ typeToLength: Object.fromEntries(built) })
})

vehicleTypes.on<typeof getByGoodsTypeCode>(
  'S /goods-type-vehicle-type/get-by-goods-type-code',
  ({ text }) => {
    // Only the group counts: '1201' is looked up as '12'. A group without an entry, such as '14',
    // gives two empty lists.
    const { forbidden = [], discouraged = [] } = UNSUITED[text('goodsTypeCode').slice(0, 2)] ?? {}
    const named = (name: TypeName) => ({ vehicleTypeCode: codeOf(name), vehicleTypeName: name })
    return ok({ forbiddenList: forbidden.map(named), notRecommendedList: discouraged.map(named) })
  },
)

export default vehicleTypes
