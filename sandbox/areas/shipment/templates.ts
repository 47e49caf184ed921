/*
 * Serves the templates of the publish form and keeps a company's own list once it has saved one.
 * The state is a map by company id, and a company without an entry gets the standard list, built
 * anew for each request. Saving replaces the whole list, and the control changes the demo
 * company's list in the same map, so the next query shows either change.
 */
import type {
  queryTmplConfig,
  saveTmplConfig,
  TemplateConfigEntry,
} from '../../../src/api/shipment/templates'
import { fail, ok } from '../../answer'
import { area } from '../../area'

const DEMO_COMPANY = '61001'

const FIELD_NAMES = {
  alias: '别名',
  orgName: '所属组织',
  customGoodsNo: '自定义编号',
  addressShortName: '地址简称',
  loadingTime: '装卸货时间',
  pricingUnit: '货物单位',
  packType: '包装方式',
  goodsTotalVolume: '货物体积',
  goodsPicture: '货物图片',
  enquiryType: '询价方式',
  zeroRoundingMethod: '运费抹零',
  lossDeductible: '亏吨扣款',
  goodsFixDetCommand: '固定扣款',
  customerName: '客户名称',
  handlerName: '经办人',
  rptnoPhone: '报号联系人电话',
  resvPublishTime: '预约发布时间',
}
/**
 * Taken from the table's keys, so a misspelt field name in a template doesn't compile.
 */
type FieldName = keyof typeof FIELD_NAMES

const USUAL: FieldName[] = ['addressShortName', 'loadingTime', 'pricingUnit', 'rptnoPhone']

/**
 * The type is the sort number with a zero behind it: number 2 gives type '20'. Its fields are the
 * four usual ones followed by `more`, nine in all for that template.
 */
const template = (sortNo: number, tmplName: string, more: FieldName[]): TemplateConfigEntry => ({
  tmplType: `${sortNo}0`,
  tmplName,
  tmplVisibleStatus: '10',
  unfoldStatus: '20',
  sortNo,
  fieldList: [...USUAL, ...more].map(name => ({ fieldEngName: name, fieldChnName: FIELD_NAMES[name] })),
})

/** What a company has until it saves its own: the steel template shows nearly all there is. */
const standardTemplates = () => [
  template(1, '发大宗模版', ['packType', 'goodsPicture']),
  template(2, '发普货模版', [
    'goodsPicture',
    'enquiryType',
    'zeroRoundingMethod',
    'lossDeductible',
    'goodsFixDetCommand',
  ]),
  template(3, '发钢材模版', [
    'alias',
    'orgName',
    'customGoodsNo',
    'packType',
    'goodsTotalVolume',
    'goodsPicture',
    'enquiryType',
    'customerName',
    'handlerName',
    'resvPublishTime',
  ]),
]

/** How companies have set up the publish form, by company. */
const templates = area({
  // The key may be undefined because a user without a company looks up with it. Nothing is stored
  // under it, so they get the standard list.
  seed: () => new Map<string | undefined, TemplateConfigEntry[]>(),
  tables: {
    dictionaries: {
      freight_payment_method: { '10': '线上', '20': '线下' },
      settlement_weight: {
        A00102: '派车重量',
        A00103: '装货重量',
        A00104: '卸货重量',
        A00108: '装卸重量取大',
        A00109: '装卸重量取小',
      },
      pvx_auto_round_type: { '0': '不抹零', '1': '小数抹零', '2': '十位抹零' },
      goods_source_remark: {
        '1': '全程打冷',
        '2': '需要雨布',
        '3': '不可配货',
        '4': '随到随装',
        '5': '禁止压车',
      },
      simple_goods_source_settlement_period_remark: {
        '11': '卸货即付',
        '12': '回单后付',
        '13': '三天内结清',
      },
      transport_type: { '3': '公路运输', '4': '铁路运输', '7': '多式联运' },
      settlement_method: { '10': '现结', '20': '月结', '99': '其他' },
    },
  },
})

templates.on<typeof queryTmplConfig>('S /goods-tmpl/preference/queryTmplConfig', ({ state, user }) =>
  ok(state.get(user.company?.companyId) ?? standardTemplates()),
)

templates.on<typeof saveTmplConfig>(
  'S /goods-tmpl/preference/saveTmplConfig',
  'anybody',
  ({ state, user, body }) => {
    if (!user.company) return fail('请先加入企业')
    // Status '10' is the visible one. An empty list is refused here too, as `some` finds nothing
    // in it.
    if (!body.tmplList.some(entry => entry.tmplVisibleStatus === '10')) return fail('至少保留一个模板显示')
    const standard = standardTemplates()
    // The entry is spread last, so a name or number that it brings wins over these defaults. The
    // third entry, sent without a `sortNo`, gets 3.
    const saved = body.tmplList.map((entry, index) => ({
      tmplName: standard.find(({ tmplType }) => tmplType === entry.tmplType)?.tmplName,
      sortNo: index + 1,
      ...entry,
    }))
    state.set(user.company.companyId, saved)
    // This service tells its success by the code.
    return { ...ok(true), succeed: false, code: '200' }
  },
)

/** Hides one template from the demo company: `?type=10`. */
templates.control('hide-template', ({ state, query }) => {
  // The standard list is made of new objects, so hiding an entry doesn't touch other companies. It
  // also has to be stored below, since it isn't in the map yet.
  const list = state.get(DEMO_COMPANY) ?? standardTemplates()
  for (const entry of list) if (entry.tmplType === query.type) entry.tmplVisibleStatus = '20'
  state.set(DEMO_COMPANY, list)
})

export default templates
