/*
 * Answers dictionary queries, for one code or for several at once, from the tables handed to the
 * call. Both routes build their rows with the same helper.
 */
import type { queryValidDictValue, queryValidDictValueList } from '../../../src/api/platform/dictionaries'
import { ok } from '../../answer'
import { area, type Tables } from '../../area'

/**
 * A listed dictionary wins over a plain one of the same code. Its pairs keep their written order,
 * while an object's integer-like keys come out ascending: '20' before '10' survives only in a
 * list.
 */
const dictionary = (tables: Tables, code: string) =>
  (tables.listedDictionaries[code] ?? Object.entries(tables.dictionaries[code] ?? {})).map(
    ([dictValue, valueName], index) => ({
      dictValue,
      valueName,
      sortNum: index + 1,
    }),
  )

/** Every area adds the dictionaries of its subject to these. */
const dictionaries = area({
  tables: {
    dictionaries: {
      customer_service_phone: { '400-820-0000': '400-820-0000' },
      pvx_pack_type: {
        '1': '散装',
        '2': '袋装',
        '3': '箱装',
        '4': '托盘',
        '5': '桶装',
        '6': '裸装',
        '99': '其他',
      },
      share_price_enum: { '10': '含税价', '20': '不含税价' },
      plate_color: { '1': '黄色', '2': '蓝色', '3': '黑色', '4': '白色', '5': '绿色', '93': '黄绿色' },
    },
  },
})

dictionaries.onOpen<typeof queryValidDictValue>('P /dict/query-valid-value', ({ tables, text }) =>
  ok(dictionary(tables, text('dictCode'))),
)

// The answer has a key for each code asked for; an unknown one gets an empty array.
dictionaries.onOpen<typeof queryValidDictValueList>('P /dict/query-valid-value-list', ({ tables, body }) =>
  ok(Object.fromEntries(body.dictCodeList.map(code => [code, dictionary(tables, code)]))),
)

export default dictionaries
