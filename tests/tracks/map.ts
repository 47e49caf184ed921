/** 10: the track of a waybill, 20: its latest position. */
export const mapOf = (waybillId: string, invokeType: 10 | 20) =>
  `/subs/waybill/trajectory-view/index-n?waybillId=${waybillId}&invokeType=${invokeType}`
