import { askInPopup } from '@/components/floating/ask-in-popup'
import { useGlobalMessageStore } from '@/store/global-message'
import SigningPhonePopup from './SigningPhonePopup.vue'
import SigningSmsPopup from './SigningSmsPopup.vue'

/** For a legal person who has lost the text message that asks him to sign the letter of authorisation. */
export async function showSigningSms(companyId: string) {
  const link = await askInPopup<string>(SigningPhonePopup, { companyId })
  if (link && (await askInPopup<true>(SigningSmsPopup, { link })))
    useGlobalMessageStore().notify('签署链接复制成功,请打开浏览器签署')
}
