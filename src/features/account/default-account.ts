import { findCompanyOperatorList } from '@/api/account/companies'
import { employeeLogin, refreshSystemToken } from '@/store/session'
import { useUserStore } from '@/store/user'

/** A person who acts for no company enters their default one. Without one they stay themselves, with a fresh token. */
export async function ensureDefaultAccount() {
  const user = useUserStore()
  if (!user.userModel) return
  const { accountType, loginId } = user.userModel
  const companies = (await findCompanyOperatorList({ accountType, loginId })).model ?? []
  if (loginId !== user.userModel?.loginId || (companies.length && user.companyModel?.companyId)) return

  const preferred = companies.find(company => company.defaultCompanyFlag === 1)
  await (preferred ? employeeLogin({ loginId: preferred.loginId }) : refreshSystemToken())
}
