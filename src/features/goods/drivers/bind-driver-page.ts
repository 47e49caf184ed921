import { bindDriverPage } from '@/features/shipment/pages'
import { navigateTo } from '@/kit/pages'

export const BIND_DRIVER_RESULT_EVENT = 'bindDriverResult'

type BindDriverOptions = { invoiceType?: number | string; onAssigned: () => unknown } & (
  { mode: 'published'; goodsId: string } | { mode: 'tmsSubOrder'; subOrderId: string }
)

/** Has drivers designated for what is published already. A form shares its draft with the page instead. */
export const openBindDriverPage = ({ onAssigned, ...query }: BindDriverOptions) =>
  navigateTo(bindDriverPage.address(query), { [BIND_DRIVER_RESULT_EVENT]: onAssigned })
