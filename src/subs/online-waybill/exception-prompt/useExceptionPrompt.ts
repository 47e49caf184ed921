import { question } from '@/components/floating/question'
import { exceptionPromptPage } from '@/features/receiving/pages'
import { isSubmitted, REVIEW_SUBMITTED, submitForReview } from '@/features/receiving/pre-review/submit-review'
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

  const askAll = () => waybillIds.map(async id => ({ waybillId: id, risk: await loadRisk(id) }))

  const list = usePagedList({
    pageSize: Infinity,
    async load() {
      const asked = askAll()
      const cards = (await Promise.allSettled(asked)).flatMap(one =>
        one.status === 'fulfilled' ? [one.value] : [],
      )
      // When none has come, this rejects with the reason.
      if (!cards.length) await Promise.all(asked)
      return { list: cards }
    },
    rowKey: card => card.waybillId,
  })

  const { run: confirm, isRunning } = useCommand({
    async run(step) {
      if (!waybillIds.length) return toast.error('运单号列表为空')
      // A check that fails ends it here: that waybill isn't known to be clear.
      const checked = await step.wait(Promise.all(askAll()))
      const failed = checked.filter(({ risk }) => !isClear(risk)).map(card => card.waybillId)
      const taken = waybillIds.find(id => !failed.includes(id))
      const answer = await step.send(() => submitForReview(waybillIds), {
        about: 'review',
        entered: waybillIds,
        find: async () => taken !== undefined && isSubmitted(taken),
      })
      if (!failed.length) return leave((answer !== true && answer.message) || REVIEW_SUBMITTED)
      if (step.isOnPage()) await summary.ask(failed)
      await leave()
    },
  })

  return { list, total: waybillIds.length, summary, confirm, isRunning, leave }
}
