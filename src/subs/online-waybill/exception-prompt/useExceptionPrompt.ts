import { once } from '@/async/once'
import { question } from '@/components/floating/question'
import { isClear, loadRisk, RISK_UNKNOWN } from '@/features/receiving/risks/queries'
import { REVIEW_SUBMITTED, submitForReview } from '@/features/receiving/risks/submit-review'
import { useLeave } from '@/hooks/useLeave'
import { usePagedList } from '@/hooks/usePagedList'
import { usePageQuery } from '@/hooks/usePageQuery'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'

export function useExceptionPrompt() {
  const { waybillId = '', waybillList = waybillId } = usePageQuery<'waybillId' | 'waybillList'>()
  const waybillIds = waybillList.split(',').filter(id => id.trim())
  const page = usePage()
  const leave = useLeave()
  /** Names the waybills that the platform has left out. */
  const summary = question<string[], never>()

  const askAll = () => waybillIds.map(async id => ({ waybillId: id, risk: await loadRisk(id) }))

  const list = usePagedList({
    pageSize: Infinity,
    async load() {
      const cards = (await Promise.allSettled(askAll())).flatMap(one =>
        one.status === 'fulfilled' ? [one.value] : [],
      )
      if (waybillIds.length && !cards.length) throw new Error(RISK_UNKNOWN)
      return { list: cards }
    },
    rowKey: card => card.waybillId,
  })

  const { run: confirm, isRunning } = once(async () => {
    if (!waybillIds.length) return toast.error('运单号列表为空')
    // A check that fails ends it here: that waybill isn't known to be clear.
    const checked = await Promise.all(askAll())
    if (!page.onTop) return
    const { message } = await submitForReview(waybillIds)
    const failed = checked.filter(({ risk }) => !isClear(risk)).map(card => card.waybillId)
    if (!failed.length) return leave(message || REVIEW_SUBMITTED)
    await summary.ask(failed)
    await leave()
  })

  return { list, total: waybillIds.length, summary, confirm, isRunning, leave }
}
