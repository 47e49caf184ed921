import { canChooseContacts } from '@/kit/abilities/device'
import { toast } from '@/kit/toast'
import { phoneContactChooser } from '../address/choosers'

export const NO_PHONE_CONTACTS = '当前环境不支持访问通讯录'

/** Somebody from the phone's own contacts. Where they can't be read the user is told so, and no page opens. */
export async function askPhoneContact() {
  if (!canChooseContacts()) return void toast.show(NO_PHONE_CONTACTS)
  const contact = await phoneContactChooser.ask('/subs/user/contacts/index')
  // Phones keep numbers as they are read: "+86 138-0013 8000".
  return contact && { ...contact, phone: contact.phone.replace(/^\s*\+86|[\s-]/g, '') }
}
