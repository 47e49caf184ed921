import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

export interface PlatformParameter {
  paraCode?: string
  paraValue?: string
}

export const queryPlatformParameterList = post<
  { platformCode: string; paraCodeList: string[] },
  PlatformParameter[]
>('public', '/platform-parameter/list')

/** The same list, as the main services keep it. */
export const platformPar = post<{ platformCode?: string; paraCodeList: string[] }, PlatformParameter[]>(
  'shipper',
  '/platform-parameter/list',
)

/** The parameters of the transport management, found by their Chinese names or their codes. */
export const queryPlatformParameterPage = post<
  PageQuery<{ transactionType: ''; paraName?: string; paraCode?: string }> & {
    isCount: true
    exParameterFlag: 1
  },
  PlatformParameter[]
>('logistics', '/platform/PlatformCmPlatformParameter/platformCmPlatformParameterPaging')
