import { queryCompanyLabelByType } from '@/api/account/company-settings'
import { CarryCooperatorType } from '@/configs/business-enums'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'

const CARRY_TYPES: unknown[] = [CarryCooperatorType.MINIMAL, CarryCooperatorType.SMALL_SHIPPER]

/** Asks whether the company has one of the smaller editions, and keeps that with the user. */
export async function loadCarryType(companyId: string) {
  const account = accountKey()
  const { model } = await queryCompanyLabelByType({ companyId, labelType: '30' })
  const type = model?.carryCooperatorType ?? ''
  if (account === accountKey()) useUserStore().userCarryType = CARRY_TYPES.includes(type) ? type : ''
}
