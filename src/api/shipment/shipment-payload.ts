import type { PublishFormData, SettlementInfo, ShippingInfo, ShippingTimes } from './shipment-types'

/** '10' saves, '20' publishes. */
export type PageOperateType = '10' | '20'

type Replaced<Whole, Fields> = Omit<Whole, keyof Fields> & Fields

type SentSettlement = Replaced<
  Omit<SettlementInfo, 'networkMainBodySubjPlfFlagCode' | 'priceUnit'>,
  {
    /** null when the price is left to bargaining. */
    unitPrice: number | null
    /** A number for carriers. */
    taxRate: string | number
    plfDriverReceiveFlag: 10 | 20 | '20'
    /** The platform wants the customer here as well. */
    customerId: string
    customerName: string
  }
>

type Sent = Replaced<
  PublishFormData,
  {
    /** Missing for the classic forms. */
    tmplType?: PublishFormData['tmplType']
    pageOperateType: PageOperateType
    /** 30 for drivers, 40 for carriers, 70 for drivers from the assistant's order. */
    sourceEntryType: 30 | 40 | 70
    /** 3 from a carrier order. */
    releaseType: 1 | 3
    /** The user goes on in spite of the platform's warning. */
    continueSign?: 1
    settlementInfo: SentSettlement
  }
>

/** What creates a goods source for drivers; `entpType` is the type of the company. */
export type DriverGoodsPayload = Sent & { entpType: string }

/** What creates a goods source for carriers. */
export type CarrierGoodsPayload = Replaced<
  Omit<Sent, 'rptnoPhone'>,
  {
    shippingInfo: Omit<ShippingInfo, keyof ShippingTimes>
    assignSupplierList: {
      companyId: string
      companyName: string
      companyCode: string
      carrierRegCapital?: number
    }[]
    transportRequire: {
      carrierRegCapital?: number
      demandTransportDays?: number
      performanceBond?: number
      vehicleQualDesc?: string
      /** 10 needs a track. */
      needTrackService: 10 | 20
    }
  }
>

export type ShipmentPayload = DriverGoodsPayload | CarrierGoodsPayload
