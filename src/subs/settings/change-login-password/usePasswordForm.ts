/*
 * Runs the page that sets a new login password, for the personal or the company account named in
 * the query. On mount it checks that the account type is known, the user's data loads and the
 * account has a name; if not, it gives the reason and leaves. Submitting checks the form against
 * PASSWORD_RULES, sends it, forgets the remembered login and leaves.
 */
import { computed, onMounted, reactive, ref } from 'vue'
import { setUserPassword } from '@/api/account/credentials'
import { AccountType } from '@/configs/business-enums'
import { clearRememberedLogin } from '@/features/account/login/remembered-login'
import { passwordPage } from '@/features/account/pages'
import { trackSettingsEvent } from '@/features/account/settings-tracking'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { onShow, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { firstComplaint } from '@/utils/rules'
import { PASSWORD_RULES } from './password-rules'

/** A person has two passwords: that of the phone number, and that of the account in a company. */
export function usePasswordForm() {
  const user = useUserStore()
  const page = usePage()
  const leave = useLeave()
  // A missing parameter gives NaN, which equals neither account type and is reported by
  // findObstacle.
  const accountType = Number(passwordPage.useQuery().accountType)
  const isPersonal = accountType === AccountType.PERSON
  const account = computed(() => (isPersonal ? user.userModel?.phoneNum : user.orchTokenInfoModel?.loginName))
  const form = reactive({ password: '', rePassword: '' })
  const isChecked = ref(false)

  async function findObstacle() {
    if (!isPersonal && accountType !== AccountType.COMPANY) return '页面参数无效，请从设置或个人资料重新进入'
    if (!(await user.loadUserInfo(true))) return '加载失败，请稍后重试'
    // Read only after loadUserInfo, as the phone number and the login name come from the user
    // store.
    if (account.value) return undefined
    return isPersonal ? '请先绑定手机号后再修改登录密码' : '未获取到员工账号名，请稍后重试'
  }

  onMounted(async () => {
    const obstacle = await findObstacle()
    isChecked.value = !obstacle
    // A user who has already gone on to another page gets no alert, and leave isn't called.
    if (!obstacle || !page.onTop) return
    await useGlobalMessageStore()
      .alert(obstacle)
      .catch(() => {})
    await leave()
  })
  onShow(() => trackSettingsEvent('qhnhz_change_password', '移动端修改密码页'))

  const submit = useCommand({
    async run(step) {
      trackSettingsEvent('cargo_btn_change_password_confirm', '舟衡货主_个人资料')
      const complaint = firstComplaint(PASSWORD_RULES, form)
      if (complaint) return toast.error(complaint)
      await step.send(() => setUserPassword({ accountType, ...form }))
      clearRememberedLogin()
      await leave('修改成功')
    },
  })

  return { isPersonal, account, form, isChecked, submit }
}
