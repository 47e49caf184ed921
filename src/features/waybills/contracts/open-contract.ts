import { AGREEMENT_TEXT_PAGE } from '@/features/account/agreements/documents'
import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'

export const openContract = (fileUrl: string, name: string) =>
  navigateTo(buildUrlWithQuery(AGREEMENT_TEXT_PAGE, { fileUrl, name, from: 'waybill' }))
