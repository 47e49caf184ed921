/** The cargo guarantee of a shipment. Values and charges are in yuan per vehicle, quotas in 10,000 yuan. */
export interface InsuranceEntity {
  buyGuarantee: '0' | '1'
  /** '10' the shipper, '20' the driver. */
  buyerType?: string
  /** '10' a fixed quota; else it follows the goods' value. */
  guaranteeType?: string
  productId?: string
  /** '1' basic, '2' comprehensive. */
  coverageLevel?: string
  unitValue?: string
  quota?: string
  insuredName?: string
  agreed?: boolean

  /** In 1/10,000. */
  unitServiceFee?: string
  anticipateServiceCharge?: string
  minPremium?: string
  priceConfigCode?: string
  ruleId?: string

  /** Of the driver's own product, and the same as the fields above. */
  driverQuota?: string
  driverAnticipateServiceCharge?: string
  driverUnitServiceFee?: string

  insuranceTypeCode?: string
  insuredBusinessType?: string
  insuredBusinessId?: string
  registrationScene?: string

  goodsName?: string
  goodsNameId?: string
  sendAddrProvince?: string
  sendAddrProvinceName?: string
  receiveAddrProvince?: string
  receiveAddrProvinceName?: string
  totalQuantity?: number
  totalQuantityUnits?: string
  quantityUnits?: string
}
