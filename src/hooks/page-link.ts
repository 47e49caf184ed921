import type { PagePath } from '@/configs/pages'
import { navigateTo, usePage, type PageAddress } from '@/kit/pages'
import { decodeQuery } from '@/utils/routes/decode-query'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

/**
 * A page with its query, named once for those who open it and for the page itself.
 *
 *   export const waybillDetailPage = pageLink<{ waybillId: string }>('/subs/waybill/waybill-detail/index')
 *   await waybillDetailPage.open({ waybillId })
 *   const { waybillId } = waybillDetailPage.useQuery()
 */
export function pageLink<Query extends object>(path: PagePath) {
  const address = (query: Query) =>
    buildUrlWithQuery(path, { ...query } as Record<string, unknown>) as PageAddress
  return {
    path,
    address,
    open: (query: Query) => navigateTo(address(query)),
    /** Decoded once. Anybody can write an address, so each field is a text and may be missing. */
    useQuery: () => decodeQuery(usePage().query) as { [Field in keyof Query]?: string },
  }
}

export type PageLink<Query extends object> = ReturnType<typeof pageLink<Query>>
