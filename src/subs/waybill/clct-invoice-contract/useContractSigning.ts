/*
 * Allows signing once the contract's address has loaded and a countdown of five seconds has run
 * out. The arrival of the address starts the countdown, and maySign joins both conditions with the
 * state of the signing command.
 */
import { computed, watch } from 'vue'
import { markCarryContractPending } from '@/api/waybills/waybill-contracts'
import { useCountdown } from '@/async/useCountdown'
import { getClctContractTemplateUrl } from '@/features/waybills/contracts/carry-contract'
import { contractSigningPage } from '@/features/waybills/pages'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

const CONTRACT_READ_SECONDS = 5

export function useContractSigning() {
  const waybillId = asText(contractSigningPage.useQuery().waybillId)
  const leave = useLeave()
  const contract = useLoaded(getClctContractTemplateUrl)

  const countdown = useCountdown(CONTRACT_READ_SECONDS)
  // The sync flush starts the countdown within the assignment of the address, so nothing in
  // between can see a loaded contract whose countdown hasn't begun.
  watch(contract.data, address => address && countdown.start(), { flush: 'sync' })

  const { run: sign, isRunning } = useCommand({
    async run(step) {
      // Without a waybill number the run ends here: nothing is sent and the page stays open.
      if (!waybillId) return toast.error('缺少运单号')
      await step.send(() => markCarryContractPending({ waybillId }))
      await leave('签署成功')
    },
  })

  const maySign = computed(() => Boolean(contract.data.value) && !countdown.left && !isRunning.value)
  return { contract, countdown, maySign, sign }
}
