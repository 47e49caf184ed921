import { askAtRoot } from '@/components/floating/ask-at-root'
import { useGlobalMessageStore } from '@/store/global-message'
import SigningPhoneDialog from './SigningPhoneDialog.vue'
import SigningSmsDialog from './SigningSmsDialog.vue'

/** For a legal person who has lost the text message that asks them to sign the letter of authorisation. */
export async function showSigningSms(companyId: string) {
  const link = await askAtRoot<string>(SigningPhoneDialog, { companyId })
  if (link && (await askAtRoot<true>(SigningSmsDialog, { link })))
    useGlobalMessageStore().notify('签署链接复制成功,请打开浏览器签署')
}
