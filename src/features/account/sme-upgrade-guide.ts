/*
 * Asks the backend whether a small shipper has already seen the guide, shows it if not, and on
 * consent opens the licence form for a new company. Each early return leaves the user store as it
 * was.
 */
import { checkGuidePopupShown } from '@/api/account/personal-shippers'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { licenceFormPage, type LicenceQuery } from './pages'

const NEW_EDITION: LicenceQuery = {
  type: 'add',
  carryCooperatorType: CarryCooperatorType.SMALL_SHIPPER,
  value: CompanyType.SMALL_SHIPPER,
  source: 'CREATE_ENTERPRISE',
  smeAuth: 1,
  authMode: 'enterprise',
  echoRealName: 0,
}

/** Tells small shippers, once, that their edition ends, and leads to the new one. It never fails. */
export async function showSmeUpgradeGuide() {
  const user = useUserStore()
  if (String(user.companyModel?.companyType) !== CompanyType.SMALL_SHIPPER) return
  try {
    // Inside the try, so a failed check is only logged and shows no message.
    if ((await checkGuidePopupShown()).model) return
    const wantsIt = await useGlobalMessageStore().isConfirmed({
      title: '提示',
      msg: '因产品迭代升级，当前版本后续将不再提供发货功能（历史成交信息您仍可查看），认证新版产品（可自由选择个人版或企业版）可获得更好的发货体验',
      cancelButtonText: '取消',
      confirmButtonText: '去创建',
    })
    if (!wantsIt) return
    // Set only after consent, and before the form opens, so that the store already holds the new
    // edition by then.
    user.carryCooperatorType = CarryCooperatorType.SMALL_SHIPPER
    await licenceFormPage.open(NEW_EDITION)
  } catch (error) {
    console.error('[登录] 检查中小货主升级引导失败:', error)
  }
}
