import { question } from '@/components/floating/question'
import { exceptionPromptPage } from '@/features/receiving/pages'
import { REVIEW_SUBMITTED, submitForReview } from '@/features/receiving/pre-review/submit-review'
import { isClear, loadRisk } from '@/features/receiving/risks/queries'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { usePagedList } from '@/hooks/usePagedList'
import { toast } from '@/kit/toast'

export function useExceptionPrompt() {
  const { waybillId = '', waybillList = waybillId } = exceptionPromptPage.useQuery()
  const waybillIds = waybillList.split(',').filter(id => id.trim())
  const leave = useLeave()
  /** Names the waybills that the platform has left out. */
  const summary = question<string[], never>()

  /** Without those that can't be told; when that is all of them, it rejects with the reason. */
  async function loadCards() {
    const asked = waybillIds.map(async id => ({ waybillId: id, risk: await loadRisk(id) }))
    const cards = (await Promise.allSettled(asked)).flatMap(one =>
      one.status === 'fulfilled' ? [one.value] : [],
    )
    if (!cards.length) await Promise.all(asked)
    return cards
  }

  const list = usePagedList({
    pageSize: Infinity,
    load: async () => ({ list: await loadCards() }),
    rowKey: card => card.waybillId,
  })

  const { run: confirm, isRunning } = useCommand({
    async run(step) {
      if (!waybillIds.length) return toast.error('运单号列表为空')
      const { failed, message } = await step.send(async () => {
        // They only say which ones the platform leaves out. Where no answer comes, the card on the page does.
        const news = await loadCards().catch(() => [])
        const known = new Map([...list.rows.value, ...news].map(({ waybillId, risk }) => [waybillId, risk]))
        const { message } = await submitForReview(waybillIds)
        return { message, failed: waybillIds.filter(id => known.has(id) && !isClear(known.get(id)!)) }
      })
      if (!failed.length) return leave(message || REVIEW_SUBMITTED)
      if (step.isOnPage()) await summary.ask(failed)
      else toast.show(`${failed.length}笔操作失败`)
      await leave()
    },
  })

  return { list, total: waybillIds.length, summary, confirm, isRunning, leave }
}
