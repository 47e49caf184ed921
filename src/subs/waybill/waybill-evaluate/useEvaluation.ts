/*
 * Collects grades or follow-up texts for the parties of one waybill and sends them. The page query
 * decides the mode and the parties; the loaded parties go into an editable ref that the fields,
 * praiseAll and both senders share. Submitting stops at the first party with a complaint,
 * otherwise sends the request of the mode and leaves the page.
 */
import { ref, watch } from 'vue'
import { addWaybillEvaluation, evaluateWaybill } from '@/api/waybills/waybill-evaluations'
import { evaluationPage } from '@/features/waybills/pages'
import { WaybillRights } from '@/features/waybills/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { useGlobalMessageStore } from '@/store/global-message'
import { complaintAbout, loadParties, modeOf, type Party } from './parties'

const BEST_GRADE = 5

export function useEvaluation() {
  const query = evaluationPage.useQuery()
  const { waybillId = '' } = query
  const mode = modeOf(query)
  const leave = useLeave()

  const loaded = useLoaded(() => loadParties(query))
  const parties = ref<Party[]>([])
  // Until the data is there, or when it is cleared, the list is empty, so the senders and
  // praiseAll can map over it without a check.
  watch(loaded.data, known => (parties.value = known ?? []))
  const tab = ref(0)

  function praiseAll() {
    // Writes into the category objects that sendFirst later passes on, so no copy has to be merged
    // back.
    for (const category of parties.value.flatMap(party => party.categories))
      category.evalStarGrade = BEST_GRADE
  }

  const sendFirst = () =>
    evaluateWaybill({
      waybillId,
      evaluatedUserList: parties.value.map(({ role, categories }) => ({
        evaluatedUserRole: role,
        evaluatedContentList: categories,
      })),
    })

  const sendFollowUp = () =>
    addWaybillEvaluation({
      waybillId,
      evaluatedUserList: parties.value.map(({ evalMetaId, followUp }) => ({
        evalMetaId,
        evalContent: followUp,
      })),
    })

  const submit = useCommand({
    needs: WaybillRights.evaluate,
    async run(step) {
      const lacking = parties.value.find(party => complaintAbout(party, mode))
      if (lacking) {
        // Opens the tab of the incomplete party, so the message refers to what the user now sees.
        // Tab numbers are positions in parties.
        tab.value = parties.value.indexOf(lacking)
        return useGlobalMessageStore().notify({ title: '提醒', msg: complaintAbout(lacking, mode) })
      }
      // Sender and success text are picked as a pair; any mode other than 'first' counts as a
      // follow-up.
      const [send, success] = mode === 'first' ? [sendFirst, '评价提交成功'] : [sendFollowUp, '追评提交成功']
      await step.send(send)
      await leave(success)
    },
  })

  return { mode, loaded, parties, tab, praiseAll, submit }
}
