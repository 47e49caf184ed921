/*
 * Finds a waybill's signing flows, downloads or renews its contracts, and looks up templates and
 * the contracts for carriage. The usual path starts with a `ContractQuery`: it finds the flows,
 * and the same three fields ask for a new signing. Downloading needs a flow's id instead.
 */
import { post, shipperRequest } from '@/service'

/** `bizId` is the waybill's number. */
export interface ContractQuery {
  bizId: string
  type: string
  typeModel: string
}

export interface SignFlow {
  id?: string
  signFlowId?: string
  typeModel?: string
  /** "200": signed; "100" and "300": to be signed anew; any other: expired. */
  flowStatus?: string
}

export const findSignFlowByBizId = post<ContractQuery, SignFlow[] | null>(
  'shipper',
  '/cont/signFlow/findSignflowByBizId',
  { urlPrefix: '' },
)

interface ContractFile {
  contractUrl?: string
  fileUrl?: string
}

/**
 * The id is part of the path, so it is encoded: "a/b" becomes "a%2Fb" and stays one segment.
 * Callers must handle a single file, a list or null.
 */
export const downloadContractDoc = (signFlowId: string) =>
  shipperRequest.get<ContractFile | ContractFile[] | null>({
    url: `/cont/contractServer/downloadContractDoc/${encodeURIComponent(signFlowId)}`,
    urlPrefix: '',
  })

export const resignContract = post<ContractQuery, unknown>('shipper', '/cont/resign', { urlPrefix: '' })

export const queryContractTemplateFile = post<{ templateId: string }, { fileUrl?: string } | null>(
  'orch',
  '/sign-template/query-template-file',
)

/** "320": the shipper's contracts with their own drivers. */
export const queryCarryContracts = post<
  { bizTypeList: ['320']; bizIdList: string[] },
  { signedFileList?: { fileUrl?: string }[] }[] | null
>('shipper', '/contract-query/list-by-condition')

/** The shipper agrees to sign it. */
export const markCarryContractPending = post<{ waybillId: string }, unknown>(
  'shipper',
  '/waybill-modify/carry-cntr-pending',
  { urlPrefix: '/rdk-waybill' },
)
