import { post } from '@/service'

/** The business that risks are asked about, and appealed in. */
export const RISK_BUSS_SCENE = { DEFAULT: 'B7000' } as const

export interface RiskItem {
  id: string
  bizId: string
  /** "400" high, "300" middle, "200" low. */
  riskLevel: string
  /** "10" appealed, "20" open to appeal, "90" closed to appeal, "100" needs none. */
  appealFlag?: string
  riskName?: string
  riskContent?: string
  bussScene?: string
}

export interface WaybillRisk {
  /** "100" lets the waybill pass. */
  allowPass?: string
  highCount?: number | string
  middleCount?: number | string
  lowCount?: number | string
  /** "10" not needed, "20" needed. */
  appealNeed?: string
  /** The other way round: "10" needed, "20" not needed. */
  appealNeedV1?: string
  riskList?: RiskItem[]
}

/** `bizId` is a waybill here and below. */
export const queryRiskCalculate = post<{ bizId: string; bussSceneType: string }, WaybillRisk>(
  'shipper',
  '/risk-flow/query-risk-calculate',
)

export interface RiskAppeal {
  bizId: string
  bussScene: string
  dealMsg: string
  platCode: string
  /** From the key of a stored file to its name. */
  riskFileMap: Record<string, string>
}

export interface RiskAppealRecord {
  bizId?: string
  riskAppealNo?: string
  creatorId?: string
  createdDate?: string
  dealName?: string
  dealTime?: string
  dealMsg?: string
  riskFileMap?: Record<string, string>
}

type AppealsByWaybill = Record<string, RiskAppealRecord[] | undefined>

export const queryRiskAppealRecords = post<{ bizIdList: string[] }, AppealsByWaybill>(
  'shipper',
  '/risk-flow/query-risk-appeal-record',
  { refusalText: '未找到申诉记录' },
)

export const addRiskAppealRecord = post<RiskAppeal, unknown>('shipper', '/risk-flow/add-risk-appeal-record', {
  refusalText: '申诉提交失败',
})

// The receiving pages ask the risk service itself.
const RISK_SERVICE = { urlPrefix: '' }

export const addRmsRiskAppealRecord = post<RiskAppeal, unknown>(
  'shipper',
  '/rms/riskAppealBuss/addRiskAppealRecord',
  { ...RISK_SERVICE, refusalText: '申诉提交失败' },
)

export const findRmsRiskAppealRecords = post<
  { bizIdList: string[] },
  AppealsByWaybill | [AppealsByWaybill?] | null
>('shipper', '/rms/riskAppealBuss/findRiskAppealRecord', { ...RISK_SERVICE, refusalText: '申诉记录加载失败' })

export interface RmsRisk {
  /** "10": the waybill needs an appeal. */
  appealNeedV1?: string
  riskList?: { riskLevel: string; riskBatchNo?: string; riskScene?: string; riskContent?: string }[]
}

export const queryRmsRiskCalculate = post<
  {
    riskSceneType: string
    bussSceneType: string
    bizId: string
    paymentLimitVo?: Record<'networkMainBodyId' | 'settlementId' | 'driverId' | 'paymentAmount', string>
  },
  RmsRisk[]
>('shipper', '/rms/trans/queryRiskCalculate', RISK_SERVICE)

export const updateWaybillRiskLevel = post<{ waybillId: string; riskLevel: string }[], unknown>(
  'shipper',
  '/bms/BmsWaybillPool/updRiskLevel',
  RISK_SERVICE,
)

/** Has the platform fetch the waybill's track again. */
export const reGetTrack = post<{ bizId: string }, unknown>('shipper', '/bizrisk/track/re-get-track', {
  refusalText: '重新获取轨迹失败',
})
