import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { within } from '@/async/within'
import { useGlobalMessageStore } from '@/store/global-message'

const DEFAULT_RUN = 5
/** In ms. */
const PATIENCE = 3000
const PROMPT = { title: '提示', msg: '疑似虚假手机号，请确认手机号是否正确', confirmButtonText: '我知道了' }

/** Whether so many digits in a row are equal, count up or count down. */
export function isSuspiciousPhone(phone: string, run: number) {
  const digits = [...phone.replace(/\D/g, '')].map(Number)
  const runsFrom = (start: number, step: number) =>
    digits.slice(start, start + run).filter((digit, index) => digit === digits[start] + index * step)
      .length >= run
  return digits.length >= 11 && digits.some((_, start) => [0, 1, -1].some(step => runsFrom(start, step)))
}

async function loadRun() {
  try {
    const asked = queryPlatformParameterList({ platformCode: '10', paraCodeList: ['251127'] })
    const { model } = await within(PATIENCE, asked)
    const run = Number(model?.[0]?.paraValue)
    return run > 0 ? run : DEFAULT_RUN
  } catch (error) {
    console.warn('[useSuspiciousPhoneValidator] 获取平台参数失败，使用默认值', error)
    return DEFAULT_RUN
  }
}

/** Warns of phone numbers that look made up. The platform says how long a run of digits may be. */
export function useSuspiciousPhoneValidator() {
  const message = useGlobalMessageStore()
  let run: Promise<number> | undefined
  const isSuspicious = async (phone: string) => isSuspiciousPhone(phone, await (run ??= loadRun()))

  return {
    refreshConfig: () => void (run = loadRun()),
    /** Done when the user has read it. */
    async validateOnBlur(phone: string) {
      if (await isSuspicious(phone)) await message.alert(PROMPT).catch(() => {})
    },
    /** Before saving: false when the user wants to correct it. */
    confirmPhone: async (phone: string) =>
      !(await isSuspicious(phone)) || message.isConfirmed({ ...PROMPT, cancelButtonText: '返回修改' }),
  }
}
