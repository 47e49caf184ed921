/*
 * Fetches the wallet's figures, all as strings, without any parameters.
 */
import { post } from '@/service'

export interface WalletModel {
  balance: string
  bankNum: string
  couponNum: string
}

export const getWalletOverview = post<undefined, WalletModel>('shipper', '/wallet/account-overview')
