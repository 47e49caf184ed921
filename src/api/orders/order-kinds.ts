export const OrderCreateSource = {
  /** From a goods source. */
  ONLINE: 10,
  /** By hand in the transport management. */
  TMS_MANUAL: 20,
} as const

/** Codes come as numbers or texts. */
type Code = number | string | null | undefined

const is = (code: Code, value: number) => code !== '' && code != null && Number(code) === value

export const isTmsManualOrder = (createSource: Code) => is(createSource, OrderCreateSource.TMS_MANUAL)

export const isDispatchCreatedOrder = (createSource: Code, dsptCreateFlag: Code, goodsId?: string | null) =>
  is(dsptCreateFlag, 1) && (is(createSource, OrderCreateSource.ONLINE) || !goodsId)

/** Such orders open in the form of the transport management, and have a cancel permission of their own. */
export const isTmsDispatchOrder = (createSource: Code, dsptCreateFlag: Code, goodsId?: string | null) =>
  isTmsManualOrder(createSource) || isDispatchCreatedOrder(createSource, dsptCreateFlag, goodsId)
