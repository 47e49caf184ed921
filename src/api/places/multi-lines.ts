import { post } from '@/service'

export const deleteMultiLine = post<{ lineId: string }, unknown>(
  'shipper',
  '/plt-company-multi-line-address/delete',
)
