/*
 * Supplies the lists and rules that stand in on the campaign's pages, with the truck options built
 * from short tables.
 */
import type { PremiumLineActivityConfig, PremiumLineRule } from '@/api/marketing/premium-line'

/**
 * Kept as texts, because each serves as code and as label: '6.2' becomes { code: '6.2', name:
 * '6.2' }.
 */
const LENGTHS = ['6.2', '6.8', '7.7', '8.2', '8.7', '9.6', '11.7', '12.5', '13', '13.7']
/**
 * `Object.entries` turns the keys into texts, so 120 gives { code: '120', name: '高栏' }.
 * Whole-number keys are listed in ascending order, wherever a new one is written.
 */
const TYPES = { 120: '高栏', 130: '平板', 140: '厢式', 150: '高低板', 170: '飞翼车', 180: '自卸' }

/** For each list that the platform doesn't send. */
export const PREMIUM_LINE_DEFAULT_CONFIG = {
  routes: [
    { name: '合肥-芜湖', estimatePrice: 1200 },
    { name: '芜湖-合肥', estimatePrice: 1080 },
    { name: '青岛-烟台', estimatePrice: 1300 },
    { name: '烟台-青岛', estimatePrice: 1340 },
    { name: '成都-绵阳', estimatePrice: 1150 },
    { name: '绵阳-成都', estimatePrice: 1080 },
    { name: '西安-宝鸡', estimatePrice: 1230 },
    { name: '宝鸡-西安', estimatePrice: 1190 },
  ],
  truckLengthOptions: LENGTHS.map(code => ({ code, name: code })),
  truckTypeOptions: Object.entries(TYPES).map(([code, name]) => ({ code, name })),
  // prettier-ignore
  cargoTypeOptions: [
    '建材石材', '金属钢材', '设备机械', '农资农产品', '食品饮料酒水', '化工塑料',
    '家具家居', '纺织服装鞋帽', '电子电器', '纸及纸品', '煤炭矿产', '其他普货',
  ],
  shipFreqOptions: ['3单以下', '3-5单', '5-10单', '10单以上'],
} satisfies PremiumLineActivityConfig

/**
 * A `highlight` repeats the end of its own `text` word for word, so the two have to be changed
 * together.
 */
export const PREMIUM_LINE_DEFAULT_RULES: PremiumLineRule[] = [
  { text: '1、公开货源下单时间且运单签收时间均在活动期内。' },
  { text: '公开货源：非指定司机货源且允许平台所有司机接单。' },
  { text: '2、司机需三证认证通过方可接单，且需在装货地、卸货地真实打卡。' },
  { text: '3、运单真实履约，不开票整车货源，里程≥100km，运费≥500 元，且运费完成线上支付。' },
  { text: '4、运单符合平台不开票风控标准及异常运单管理办法。' },
  {
    text: '5、司机、货主一个自然日最多5单计入激励统计，超出部分不计入激励。',
    highlight: '自然日最多5单计入激励统计，超出部分不计入激励。',
  },
]
