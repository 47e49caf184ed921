/*
 * Answers the app's general lookups: dictionaries, parameters, agreements, versions and pricing
 * types. The seed is empty and no handler stores anything, so an answer depends on the request,
 * the tables and the outside URL. Dictionary and parameter handlers read the tables handed to the
 * call, not the literals declared here.
 */
import { agreements } from '../../agreements'
import { ok } from '../../answer'
import { area } from '../../area'
import type { Tables } from '../../area'

/**
 * Feeds both the pvx_pricing_unit dictionary and the pricing type configuration, so codes and
 * names agree in the two. JavaScript lists integer-like keys in ascending order, however they are
 * written here, so '110' comes last.
 */
const pricingTypes: Record<string, string> = {
  '10': '吨',
  '20': '柜',
  '30': '车',
  '40': '方',
  '50': '节',
  '60': '公斤',
  '70': '根',
  '80': '件',
  '110': '箱',
}

/**
 * Turns a record of codes and names into rows. An unknown code gives an empty list. sortNum is the
 * position counted from 1, not the code: in plate_color, '93' gets sortNum 6.
 */
const dictionary = ({ dictionaries }: Tables, code: string) =>
  Object.entries(dictionaries[code] ?? {}).map(([dictValue, valueName], index) => ({
    dictValue,
    valueName,
    sortNum: index + 1,
  }))

/**
 * Serves both parameter routes. Wrapping and flattening accepts a missing list, a single code or
 * an array, and String lets numeric codes match the keys. Codes without a parameter are dropped,
 * so the answer can be shorter than the request: 260113 and an unknown code together give one row,
 * with paraValue '10'.
 */
const parameters = ({ tables, body }: { tables: Tables; body: Record<string, unknown> }) =>
  ok(
    [body.paraCodeList ?? []]
      .flat()
      .map(String)
      .filter(code => code in tables.parameters)
      .map(paraCode => ({ paraCode, paraValue: tables.parameters[paraCode] })),
  )

/** Dictionaries, parameters, agreements and versions: what every part of the app asks for. */
export default area({
  seed: () => ({}),
  tables: {
    dictionaries: {
      customer_service_phone: { '400-820-0000': '400-820-0000' },
      pvx_pricing_unit: pricingTypes,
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
      plate_color: { '1': '蓝色', '2': '黄色', '3': '黑色', '4': '白色', '5': '绿色', '93': '黄绿色' },
    },
    parameters: {
      /** The tax rate of goods for carriers, in per cent. */
      '001': '9',
      /** "10": carriers' goods need an agreement. */
      '260113': '10',
      /** "10": unchanged papers can't be handed in again. */
      '260114': '10',
    },
  },
  open: {
    'P /dict/query-valid-value': ({ tables, text }) => ok(dictionary(tables, text('dictCode'))),
    'P /dict/query-valid-value-list': ({ tables, body }) =>
      ok(
        Object.fromEntries(
          [body.dictCodeList ?? []].flat().map(code => [code, dictionary(tables, String(code))]),
        ),
      ),

    'P /platform-parameter/list': parameters,
    'S /platform-parameter/list': parameters,

    'P /protocol/batch-query-list': ({ outsideUrl }) =>
      ok(
        agreements.map(({ file, title }, index) => ({
          id: String(index + 1),
          shortName: title,
          fullName: title,
          fileUrl: `${outsideUrl}/h5/agreements/${file}`,
        })),
      ),

    // The installed version is always the newest.
    'P /app-manage/check-force-version': () => ok({ checkResult: 0 }),
    'P /app-manage/query-newest': ({ text }) => ok({ appVersion: text('version') }),

    '/gateway/rdk-waybill/gray-route/resolve': () => ok({ hitGray: false }),
    '/sys-switch/platform/company/config/apiSwitch': () => ({ ...ok(), data: false }),
  },
  signedIn: {
    'S /pricingTypeConfig/query-pricing-type-config': () =>
      ok(
        Object.entries(pricingTypes).map(([pricingType, pricingTypeName]) => ({
          pricingType,
          pricingTypeName,
          perFixName: `元/${pricingTypeName}`,
          enableStatus: '10',
        })),
      ),
  },
})
