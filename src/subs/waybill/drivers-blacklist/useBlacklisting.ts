/*
 * Puts a driver on the company's blacklist for the reasons ticked. Submitting refuses an empty
 * choice, then sends ban, which looks for an existing ban before creating one and resolves with
 * the notice for the user. Either outcome ends alike: the notice is shown, then the page is left.
 */
import { reactive } from 'vue'
import { checkDriverBlacklist, createBlacklist } from '@/api/cargo/drivers'
import { CargoRights } from '@/features/cargo/rights'
import { loadDictionary } from '@/features/platform/dictionaries'
import { blacklistingPage } from '@/features/waybills/pages'
import { loadNews } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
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
  const { driverId = '', waybillId } = blacklistingPage.useQuery()
  const leave = useLeave()
  // Codes are turned into text here so that they match the strings held in chosen.
  const reasons = useLoaded(async () =>
    (await loadDictionary('black_resaon_enum')).map(item => ({
      value: asText(item.dictValue),
      label: asText(item.valueName),
    })),
  )
  /** In the order in which they were ticked. */
  const chosen = reactive(new Set<string>())

  // Only an explicit true counts as banned; a missing model doesn't.
  const isBanned = async () => (await checkDriverBlacklist({ driverId })).model === true

  /** Resolves with what the user is to be told. */
  async function ban() {
    // An existing ban ends the work before anything is created, and counts as a normal result, not
    // as a failure.
    if (await loadNews(isBanned)) return ALREADY_BANNED
    const { companyModel } = useUserStore()
    // Filtering keeps the labels in the dictionary's order, while the codes are joined in the
    // order ticked.
    const ticked = (reasons.data.value ?? []).filter(({ value }) => chosen.has(value))
    await createBlacklist({
      blackReasonCategory: [...chosen].join(','),
      reason: ticked.map(({ label }) => label).join(','),
      driverId,
      companyId: asText(companyModel?.companyId),
      companyName: asText(companyModel?.companyName),
      waybillId,
    })
    return BANNED
  }

  const { run: submit, isRunning: isSending } = useCommand({
    needs: CargoRights.blacklist.add,
    async run(step) {
      if (!chosen.size) return toast.show('请选择原因')
      const news = await step.send(ban)
      const { alert } = useGlobalMessageStore()
      // If the user has already moved on, a toast carries the same message instead of a dialog. A
      // rejected alert is swallowed so that leave still runs.
      if (step.isOnPage()) await alert(news).catch(() => {})
      else toast.show(news.msg)
      await leave()
    },
  })

  return { driverId, reasons, chosen, submit, isSending }
}
