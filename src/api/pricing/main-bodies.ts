import { post } from '@/service'
import type { Rows } from '@/service/paging'

/** A company of the platform that contracts the transport and writes the invoice. */
export interface NetworkMainBody {
  mainBodyId: string
  mainBodyName: string
  /** "BJHV": needs a signed contract. */
  subjPlfFlagCode?: string
  companyId?: string
  companyName?: string
}

/** The main bodies that offer themselves for a route. `transportMileage` in metres. */
export const getMainBody = post<
  {
    companyId: string
    companyName?: string
    sendAddrProvince: string
    receiveAddrProvince: string
    scene: '10'
    transportMileage: string
  },
  Rows<NetworkMainBody> | { model?: NetworkMainBody[] } | NetworkMainBody
>('shipper', '/main-body/get-mainBody')

const listEnabledMainBodies = post<string, object[]>(
  'logistics',
  '/platform/PlatformUmCompany/selectPlatformUmCompanyMainsEnableByCompanyIdOrSocialCreditCode',
  { header: { 'Content-Type': 'application/x-www-form-urlencoded' } },
)

/** The main bodies that the company may use. The service takes a form. */
export const getMainBodyList = (query: { companyId: string; socialCreditCode: ''; mainType: '2' }) =>
  listEnabledMainBodies(new URLSearchParams(query).toString())

/** Whether the company may choose among main bodies. */
export const checkDynamicConfig = post<{ bizId: string; bizType: '10' }, boolean>(
  'shipper',
  '/main-body-wlist/check-dynamic-config',
)

export const queryMainBodyCntrSignStatus = post<
  { companyId: string; subjPlfFlagCode: string; mainBodyId: string },
  {
    /** "1": signed. */
    cntrSignStatus?: string
    /** Where to sign. */
    contractUrl?: string
  }
>('shipper', '/third-contract-sign/querySignStatus')
