import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

const BIND_DRIVER_PAGE = '/subs/home/bind-driver/index'
export const BIND_DRIVER_RESULT_EVENT = 'bindDriverResult'

type BindDriverOptions = { invoiceType?: number | string; onAssigned: () => unknown } & (
  { mode: 'published'; goodsId: string } | { mode: 'tmsSubOrder'; subOrderId: string }
)

/** Has drivers designated for what is published already. A form shares its draft with the page instead. */
export const openBindDriverPage = ({ onAssigned, ...query }: BindDriverOptions) =>
  navigateTo(buildUrlWithQuery(BIND_DRIVER_PAGE, query), { [BIND_DRIVER_RESULT_EVENT]: onAssigned })
