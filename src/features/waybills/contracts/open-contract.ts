/*
 * Opens a contract's file on the document page, marked as coming from a waybill.
 */
import { documentPage } from '@/features/account/pages'

export const openContract = (fileUrl: string, name: string) =>
  documentPage.open({ fileUrl, name, from: 'waybill' })
