/*
 * Describes the rows of the shipment form as data: for which templates, invoices and users each
 * one exists, and how the preferences name it. A row can answer separately for three audiences:
 * those who look for drivers on a template, those on a classic form, and those who look for
 * carriers. The keys of the table give the FieldKey type and, in their written order, the list
 * that the preferences walk. The preferences also store these keys as `fieldEngName`, so a renamed
 * row no longer matches what companies have saved.
 */
import type { PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { InvoiceType } from '@/configs/trade-codes'
import type { Side } from '@/features/places/address/address'
import { hasFixedDeduction, hasLossDeduction, hasRounding, isBargaining } from '../model/kinds'

/**
 * The keys tie an optional row to its group, and the values are the headings. The preferences list
 * the groups in this order and leave out those that have no field for the template.
 */
export const FIELD_GROUPS = {
  basic: '基础信息',
  route: '线路信息',
  goods: '货物信息',
  freight: '运费信息',
  other: '其他信息',
}

/**
 * In the table below, `always` and `optional.in` name different templates for the same row.
 * `packType`, for instance, always shows on '20' and '50', while on '10' and '30' the company has
 * to switch it on. A template that is in neither list, such as '30' for `settWeightType`, has no
 * such row for who looks for drivers. When a template moves from one list to the other, take it
 * out of the first, or the preferences would offer a switch for a row that shows anyway.
 */
export interface Field {
  /** The templates that always show it to who looks for drivers. */
  always?: readonly PublishTemplateType[]
  /** The templates whose preferences can switch it on, under this group and label. */
  optional?: { in: readonly PublishTemplateType[]; group: keyof typeof FIELD_GROUPS; label: string }
  /** When it costs somebody money or time. Then the preferences can't take it out of sight. */
  isInEffect?: (form: PublishFormData) => boolean
  /** The classic forms show it to who looks for drivers; "invoiced": with a special invoice. */
  classic?: 'always' | 'invoiced'
  /** It exists with this type of invoice only. */
  invoice?: 10 | 20
  /** Whoever looks for carriers sees it, whatever the template. */
  carriers?: 'too' | 'only'
  /** What a tap on it reports. */
  event?: string | Record<Side, string>
}

/**
 * `as const` keeps the codes as literal types; without it they would widen to plain strings.
 */
const [BULK, GENERAL, STEEL, QUICK] = ['10', '20', '30', '50'] as const
/**
 * What `option` takes when a row names no templates. QUICK isn't among them, so a row that should
 * be optional there has to say so itself.
 */
const TABS = [BULK, GENERAL, STEEL]
const ALL = [...TABS, QUICK]
/**
 * A row with `invoice: SPECIAL` is also left out of the preferences of a company that can't issue
 * such invoices.
 */
const { SPECIAL, NONE } = InvoiceType

/**
 * `option('goods', '包装方式', [BULK, STEEL])` offers the row on '10' and '30'; without the list it
 * would be on '10', '20' and '30'. The type of `group` admits only keys of FIELD_GROUPS, because
 * the preferences walk those groups and would pass over a row that belongs to none.
 */
const option = (
  group: keyof typeof FIELD_GROUPS,
  label: string,
  templates: PublishTemplateType[] = TABS,
) => ({
  in: templates,
  group,
  label,
})

/** Every row of the form. The optional ones stand in the order in which the preferences list them. */
// prettier-ignore
const TABLE = {
  alias: { classic: 'always', optional: option('basic', '别名'), event: 'qhnhz_ship_alias_input_click' },
  orgName: { optional: option('basic', '所属组织'), event: 'qhnhz_ship_org_input_click' },
  customGoodsNo: { optional: option('basic', '自定义编号'), event: 'qhnhz_ship_custom_no_input_click' },

  sendAddrProvinceCityArea: { always: ALL },
  receiveAddrProvinceCityArea: { always: ALL },
  sendAddrDetail: { always: ALL },
  receiveAddrDetail: { always: ALL },
  loadContact: { always: ALL },
  loadPhone: { always: ALL },
  unloadContact: { always: ALL },
  unloadPhone: { always: ALL },
  transportMileage: { always: ALL },
  locInstName: {
    always: [BULK, STEEL], optional: option('route', '收发货单位', [GENERAL]),
    event: { load: 'qhnhz_ship_sender_icon_click', unload: 'qhnhz_ship_receiver_icon_click' },
  },
  addressShortName: { optional: option('route', '地址简称') },
  loadingTime: {
    classic: 'always', always: [QUICK], optional: option('route', '装卸货时间'),
    event: { load: 'qhnhz_ship_load_time_input_click', unload: 'qhnhz_ship_unload_time_input_click' },
  },
  unloadingTime: { classic: 'always' },

  goodsName: { classic: 'always', always: ALL, carriers: 'too' },
  pricingTotalQuantity: { always: ALL },
  goodsTotalWeight: { always: [BULK, GENERAL, QUICK] },
  pricingUnit: { classic: 'always', optional: option('goods', '货物单位') },
  goodsLostValue: { classic: 'invoiced', always: [BULK], optional: option('goods', '货损单价', [GENERAL, STEEL]), event: 'qhnhz_ship_damage_price_input_click' },
  packType: { classic: 'always', always: [GENERAL, QUICK], optional: option('goods', '包装方式', [BULK, STEEL]) },
  goodsTotalVolume: { classic: 'invoiced', optional: option('goods', '货物体积', [BULK, STEEL]), event: 'qhnhz_ship_total_volume_input_click' },
  goodsPicture: { classic: 'invoiced', optional: option('goods', '货物图片'), event: 'qhnhz_ship_goods_img_btn_click' },
  tempCtrlRangeType: { classic: 'always', always: ALL, event: 'qhnhz_ship_temp_control_input_click' },
  vehicleModel: { classic: 'always', always: ALL, carriers: 'too' },
  vehicleTypeLength: { always: ALL },

  invoiceType: { classic: 'always', always: ALL },
  networkMainBody: { classic: 'always', always: ALL, invoice: SPECIAL },
  enquiryType: { classic: 'always', always: [BULK], optional: option('freight', '询价方式', [GENERAL, STEEL]), isInEffect: isBargaining, carriers: 'too' },
  unitPrice: { classic: 'always', always: ALL },
  freightUnitPriceNoTax: { always: ALL },
  freightPaymentMethod: { classic: 'always', always: ALL },
  settlementPeriod: { classic: 'always', always: TABS },
  batchPaymentSwitch: { classic: 'always', always: ALL, invoice: SPECIAL },
  settWeightType: { classic: 'always', always: [BULK], optional: option('freight', '结算重量指定', [GENERAL]), invoice: SPECIAL },
  zeroRoundingMethod: { classic: 'always', always: [BULK], optional: option('freight', '运费抹零', [GENERAL, STEEL]), isInEffect: form => hasRounding(form.settlementInfo), invoice: SPECIAL },
  lossDeductible: { classic: 'always', always: [BULK], optional: option('freight', '亏吨扣款', [GENERAL, STEEL]), isInEffect: form => hasLossDeduction(form.settlementInfo), invoice: SPECIAL },
  goodsFixDetCommand: { classic: 'always', always: [BULK, STEEL], optional: option('freight', '固定扣款', [GENERAL]), isInEffect: form => hasFixedDeduction(form.settlementInfo), invoice: SPECIAL },
  receiptPaymentSwitch: { classic: 'always', always: ALL, invoice: SPECIAL },
  receiptReturnType: { always: [BULK, STEEL], invoice: SPECIAL },
  receiptAmount: { always: [BULK, STEEL], invoice: SPECIAL },
  receiptAddress: { always: [BULK, STEEL], invoice: SPECIAL },

  enquiryRange: { classic: 'always', always: TABS, carriers: 'too' },
  assignDriver: { classic: 'always', always: TABS },
  plfDriverReceiveFlag: { classic: 'always', always: TABS, event: 'qhnhz_ship_allow_all_driver_btn_click' },
  entrustType: { classic: 'always', always: ALL, carriers: 'too', event: 'qhnhz_ship_delegate_dispatch_btn_click' },
  goodsCode: { classic: 'always', always: ALL, invoice: SPECIAL, event: 'qhnhz_ship_goods_code_input_click' },
  goodsValidTime: { classic: 'invoiced', always: ALL, carriers: 'too' },
  customerName: { classic: 'always', optional: option('other', '客户名称'), carriers: 'too', event: 'qhnhz_ship_customer_name_input_click' },
  handlerName: { optional: option('other', '经办人'), event: 'qhnhz_ship_operator_input_click' },
  rptnoPhone: { optional: option('other', '报号联系人电话') },
  resvPublishTime: { classic: 'always', optional: option('other', '预约发布时间'), isInEffect: form => Boolean(form.shippingInfo.resvPublishTime), event: 'qhnhz_ship_book_publish_time_input_click' },
  remark: { classic: 'always', always: ALL, carriers: 'too', event: 'qhnhz_ship_remark_input_click' },

  transportType: { carriers: 'only' },
  carrierUnitPrice: { carriers: 'only' },
  quoteEtime: { carriers: 'only' },
  settMethod: { carriers: 'only' },
  carrierOtherInfo: { carriers: 'only' },

  insuranceEntity: { classic: 'always', always: [BULK], invoice: SPECIAL },
  insurancePayerType: { invoice: SPECIAL },
  insuranceType: { invoice: SPECIAL },
  transportMonitor: { always: ALL },
  transportAgreement: { always: [BULK], invoice: NONE },
} satisfies Record<string, Field>

/**
 * Taken from the table, so a new row is a valid key at once and a misspelt key doesn't compile.
 * This works because `satisfies` checks the rows and keeps their names; an annotation as
 * Record<string, Field> would leave only `string`.
 */
export type FieldKey = keyof typeof TABLE

/**
 * The same object under a wider type. In TABLE a row has just the properties that it names; here
 * each row can be asked for `optional` or `invoice`, and gives undefined when it has none.
 */
export const FIELDS: Record<FieldKey, Field> = TABLE
/**
 * Object.keys keeps the order in which the rows are written, as long as no key looks like a whole
 * number: such a key would jump to the front. Moving a row in the table therefore moves it in the
 * preferences too.
 */
export const FIELD_KEYS = Object.keys(TABLE) as FieldKey[]
