import { reactive } from 'vue'
import { checkDriverBlacklist, createBlacklist } from '@/api/cargo/drivers'
import { once } from '@/async/once'
import { loadDictionary } from '@/features/platform/dictionaries'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

const ALREADY_BANNED = { title: '提示', msg: '当前司机已被企业拉黑' }
const BANNED = {
  title: '提醒',
  msg: '平台会核实您提交的问题，查明是司机问题，会进行教育',
  confirmButtonText: '我知道了',
}

export function useBlacklisting() {
  const { driverId = '', waybillId } = usePageQuery<'driverId' | 'waybillId'>()
  const leave = useLeave()
  const reasons = useLoaded(async () =>
    (await loadDictionary('black_resaon_enum')).map(item => ({
      value: asText(item.dictValue),
      label: asText(item.valueName),
    })),
  )
  /** In the order in which they were ticked. */
  const chosen = reactive(new Set<string>())

  /** Resolves with what the user is to be told. */
  async function ban() {
    if ((await checkDriverBlacklist({ driverId })).model === true) return ALREADY_BANNED
    const { companyModel } = useUserStore()
    const ticked = (reasons.data.value ?? []).filter(({ value }) => chosen.has(value))
    const { succeed } = await createBlacklist({
      blackReasonCategory: [...chosen].join(','),
      reason: ticked.map(({ label }) => label).join(','),
      driverId,
      companyId: asText(companyModel?.companyId),
      companyName: asText(companyModel?.companyName),
      waybillId,
    })
    return succeed ? BANNED : undefined
  }

  const { run: submit, isRunning: isSending } = once(async () => {
    if (!chosen.size) return toast.show('请选择原因')
    // The request client has told of a failure.
    const news = await ban().catch(() => undefined)
    if (!news) return
    await useGlobalMessageStore()
      .alert(news)
      .catch(() => {})
    await leave()
  })

  return { driverId, reasons, chosen, submit, isSending }
}
