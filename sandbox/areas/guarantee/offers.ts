/*
 * Plays the insurer's side before a guarantee is bought: whether it can be, which products there
 * are, and what they cost. The client first checks, then fetches the configuration of the offered
 * products by id and asks for a rate. The only state is the kind of offer, which the control
 * switches and the check alone reads; configuration and rate work on all products whatever the
 * kind.
 */
import type {
  checkCompanyCanBuyService,
  getInsuranceInfo,
  GuaranteeProduct,
  queryRateDecision,
} from '../../../src/api/guarantee/guarantee'
import type { queryRecommendedSumInsured } from '../../../src/api/guarantee/guarantee-registrations'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { findSource, ownWaybill, trade } from '../../trade/book'
import { MIN_PREMIUM, policyRateOf, premiumOf } from '../../trade/waybills/guarantees'

/**
 * The level chosen from valueConfigList comes back as coverageLevel in the rate request and enters
 * the premium there.
 */
const INSURER_A: GuaranteeProduct = {
  productId: '1638719376665546752',
  insuranceTypeCode: '101',
  insuranceChannel: '1',
  buyerTypeList: ['1', '2'],
  supportInsuranceType: ['1', '2'],
  valueConfigList: [
    { coverageLevel: 1, minInsuredAmount: 10_000, singleLimit: 100 },
    { coverageLevel: 2, minInsuredAmount: 20_000, singleLimit: 200 },
  ],
  quotaConfigList: [{ defaultGuaranteeAmount: 20, guaranteeAmountList: [10, 20, 50, 100] }],
}
const INSURER_B: GuaranteeProduct = {
  productId: '1638719376665546755',
  insuranceTypeCode: '102',
  insuranceChannel: '1',
  buyerTypeList: ['1'],
  supportInsuranceType: ['1'],
  valueConfigList: [{ coverageLevel: 3, minInsuredAmount: 5000, singleLimit: 20 }],
}
/**
 * Has no valueConfigList, so a rate may be asked for it without a coverage level.
 */
const FOR_DRIVERS: GuaranteeProduct = {
  productId: '1600000000000000001',
  insuranceTypeCode: '201',
  insuranceChannel: '2',
  buyerTypeList: ['2'],
  supportInsuranceType: ['2'],
  quotaConfigList: [{ defaultGuaranteeAmount: 10 }],
}
/**
 * Every product that OFFERS can name must be in here too, or its configuration and rate would not
 * be found.
 */
const PRODUCTS = [INSURER_A, INSURER_B, FOR_DRIVERS]

/**
 * Each entry is the answer to the check, apart from the goods. `desc` exists only where buying is
 * refused, with an empty list of products.
 */
const OFFERS = {
  ordinary: { status: '1', products: [INSURER_A] },
  routed: { status: '1', products: [INSURER_A, INSURER_B] },
  special: { status: '1', products: [FOR_DRIVERS] },
  compulsory: { status: '3', products: [INSURER_A] },
  refused: { status: '0', products: [], desc: '该货物暂不在保障范围内' },
}

/** What can be bought, and at what price. */
const offers = area({
  seed: () => ({ kind: 'ordinary' as keyof typeof OFFERS }),
  tables: { dictionaries: { ims_driver_quota: { 1: '10', 2: '20', 3: '50' } } },
})

/** `/control/guarantee?offer=ordinary|routed|special|compulsory|refused` */
offers.control('guarantee', ({ state, query }) => {
  // Checked before it is stored, because the check request indexes OFFERS with the kind and would
  // break on an unknown one.
  if (!(query.offer in OFFERS)) throw new Error(`No such offer: ${query.offer}`)
  state.kind = query.offer as keyof typeof OFFERS
})

offers.on<typeof checkCompanyCanBuyService>('/gateway/ims/guaranteeRegistration/checkRegistration', call => {
  // Only for numberType '60' is bizId taken as a waybill's. Otherwise there is no waybill, and the
  // steps below go on with undefined.
  const waybill = call.body.numberType === '60' ? ownWaybill(call, call.body.bizId) : undefined
  // A waybill that already has a guarantee gets status '2' whatever the kind of offer, and no
  // products.
  if (waybill?.freight.guaranteeScene) return ok([{ status: '2' }])
  const goods = findSource(call.of(trade), call.user, waybill?.sourceId)?.shipment.goodsItemInfo
  // `products` is taken out so that the spread below passes on only status and `desc`. The
  // products themselves are cut down to id and channel.
  const { products, ...offer } = OFFERS[call.state.kind]
  return ok([
    {
      ...offer,
      availableProducts: products.map(({ productId, insuranceChannel }) => ({ productId, insuranceChannel })),
      categoryLevelSecond: goods?.goodsType,
      goodsNameId: goods?.goodsNameId,
    },
  ])
})

// The order is that of PRODUCTS, not of the ids asked for. Unknown ids are passed over, and
// without a list of ids nothing matches.
offers.on<typeof getInsuranceInfo>('/gateway/ims/guaranteeRegistration/getRegistrationConfig', ({ body }) =>
  ok(PRODUCTS.filter(({ productId }) => body.productIdList?.includes(productId))),
)

offers.on<typeof queryRateDecision>('/gateway/ims/rate/decision', ({ body }) => {
  // `perQuota` is what premiumOf calls unitValue.
  const { productId, coverageLevel, perQuota, quota } = body
  const product = PRODUCTS.find(one => one.productId === productId)
  // An unknown product ends here, since the codes below are made from its insuranceTypeCode.
  if (!product) return fail('保障产品不存在')
  // For type '101' and level 2 the codes are 'PC101' and '10102'; without a level the rule id ends
  // in 00, as '10100'.
  return ok([
    {
      policyRate: policyRateOf(coverageLevel),
      estimatePremium: premiumOf({ coverageLevel, unitValue: perQuota, quota }),
      minPremium: MIN_PREMIUM,
      priceConfigCode: `PC${product.insuranceTypeCode}`,
      ruleId: `${product.insuranceTypeCode}0${coverageLevel ?? 0}`,
    },
  ])
})

// sortNo is the place in the list, from 0 for 100000 to 2 for 500000.
offers.on<typeof queryRecommendedSumInsured>('/gateway/ims/commonParam/query', () =>
  ok(['100000', '200000', '500000'].map((subParaVal, sortNo) => ({ subParaVal, sortNo }))),
)

export default offers
