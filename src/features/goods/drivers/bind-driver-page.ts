import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/page-stack'
import type { PickerDriver } from './picker-drivers'

const BIND_DRIVER_PAGE = '/subs/home/bind-driver/index'
export const BIND_DRIVER_INIT_EVENT = 'bindDriverInit'
export const BIND_DRIVER_RESULT_EVENT = 'bindDriverResult'

type BindDriverOptions = { invoiceType?: number | string } & (
  | { mode: 'create'; selectedDrivers: PickerDriver[]; onConfirm: (drivers: PickerDriver[]) => unknown }
  | { mode: 'published'; goodsId: string; onAssigned: () => unknown }
  | { mode: 'tmsSubOrder'; subOrderId: string; onAssigned: () => unknown }
)

export interface BindDriverResult {
  mode: BindDriverOptions['mode']
  drivers?: PickerDriver[]
  assigned?: boolean
}

/** Has drivers designated: for a form, which gets them back, or for what is published already. */
export async function openBindDriverPage(options: BindDriverOptions) {
  const { mode, invoiceType } = options
  const address = buildUrlWithQuery(BIND_DRIVER_PAGE, {
    mode,
    invoiceType,
    ...(mode === 'published' && { goodsId: options.goodsId }),
    ...(mode === 'tmsSubOrder' && { subOrderId: options.subOrderId }),
  })
  const channel = await navigateTo(address, {
    [BIND_DRIVER_RESULT_EVENT](result: BindDriverResult) {
      if (result.mode !== mode) return
      if (mode === 'create') options.onConfirm(result.drivers ?? [])
      else if (result.assigned) options.onAssigned()
    },
  })
  if (mode === 'create')
    channel.emit(BIND_DRIVER_INIT_EVENT, { mode, selectedDrivers: options.selectedDrivers })
}
