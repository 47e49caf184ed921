import { canChooseContacts } from '@/kit/device'
import { showToast } from '@/kit/feedback'
import { phoneContactChooser } from '../address/choosers'

export const NO_PHONE_CONTACTS = '当前环境不支持访问通讯录'

/** Somebody from the phone's own contacts. Where they can't be read the user is told so, and no page opens. */
export async function askPhoneContact() {
  if (canChooseContacts()) return phoneContactChooser.ask('/subs/user/contacts/index')
  showToast(NO_PHONE_CONTACTS)
  return undefined
}
