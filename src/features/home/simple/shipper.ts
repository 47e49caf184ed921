/*
 * Tells the kind of the user's company and opens the papers page for creating an enterprise.
 */
import { resolveCompanyKind } from '@/features/account/company-kind'
import { papersPage } from '@/features/account/pages'
import { useUserStore } from '@/store/user'

/**
 * Read anew at each call; without a company, an empty one is judged.
 */
export const shipperKind = () => resolveCompanyKind(useUserStore().companyModel ?? {})

export const openEnterpriseCreation = () => papersPage.open({ source: 'simple-shipment' })
