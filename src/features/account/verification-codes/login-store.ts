import { defineStore } from 'pinia'
import { ref } from 'vue'
import { sendLoginSmsCode, type SmsCodeType } from '@/api/account/account'
import { sendSmsVerificationCode } from '@/api/account/verification-codes'
import { useTimerStore } from './timer-store'

/** What the code inputs of the login and of the certification forms share. */
export const useLoginStore = defineStore('login', () => {
  const telephone = ref('')
  /** The key of the picture code that was last shown, for a text message and for the password. */
  const phonePicCodeUuid = ref('')
  const loginPicCodeUuid = ref('')

  async function sendSmsCode(form: Parameters<typeof sendLoginSmsCode>[0]) {
    await sendLoginSmsCode(form)
    useTimerStore().startTimer()
  }

  async function sendSmsChangeCode(form: { mobile: string; verificationCodeType: SmsCodeType }) {
    await sendSmsVerificationCode(form)
    useTimerStore().startTimer()
  }

  return { telephone, phonePicCodeUuid, loginPicCodeUuid, sendSmsCode, sendSmsChangeCode }
})
