import { PlatformCode } from '@/configs/business-enums'
import { post } from '@/service'

export interface Agreement {
  id: string
  shortName: string
  fullName?: string
  fileUrl: string
  /** 1: in force. */
  isEffective?: string | number
}

/** The places in the app that have agreements of their own. */
export const AgreementDisplayLocation = {
  /** Wherever a transport is agreed on. */
  S03: 'S03',
  /** The deposit. */
  S06: 'S06',
  /** All that the platform publishes. */
  S12: 'S12',
  /** Recorded calls through privacy numbers. */
  S18: 'S18',
  /** The privacy policy. */
  S19: 'S19',
  /** The check of a face. */
  S20: 'S20',
  /** The edition for managing a fleet. */
  S22: 'S22',
  /** Publishing through a network main body. */
  S26: 'S26',
  /** A cargo guarantee that the driver buys. */
  S27: 'S27',
  /** A cargo guarantee that is added to a waybill. */
  S28: 'S28',
  /** The sign-up for premium lines. */
  S30: 'S30',
  /** A cargo guarantee that is published with a shipment. */
  P15: 'P15',
} as const

export const queryProtocols = post<{ dispLocation: string; platformCode: string }, Agreement[]>(
  'public',
  '/protocol/batch-query-list',
)

/** The agreements that belong to one place in the app. */
export const queryProtocolList = (place: { dispLocation: string; platformCode?: string }) =>
  queryProtocols({ ...place, platformCode: place.platformCode || PlatformCode.ORCH })

/** What a shipper has accepted; null when nothing yet. `contractId` joins the agreements' ids with ",". */
export const getShipperContractSign = post<
  { userBaseId: string; companyId: string },
  { contractId?: string } | null
>('shipper', '/shipper-contract-sign/get-by-user-and-company')

export const insertShipperContractSignRecord = post<
  { userBaseId: string; companyId: number; contractId: string },
  unknown
>('shipper', '/shipper-contract-sign/insert-record')

/** The contract to sign before a goods source is published. */
export const getContract = post<{ channel: '111' }, { url?: string; type?: string }>(
  'shipper',
  '/contract-sign/get-goods-sign-url',
)
