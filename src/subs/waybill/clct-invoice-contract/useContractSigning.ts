import { computed, onScopeDispose, ref, watch } from 'vue'
import { markCarryContractPending } from '@/api/waybills/waybill-contracts'
import { once } from '@/async/once'
import { getClctContractTemplateUrl } from '@/features/waybills/contracts/carry-contract'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { toast } from '@/kit/toast'
import { asText } from '@/utils/text'

const CONTRACT_READ_SECONDS = 5

export function useContractSigning() {
  const waybillId = asText(usePageQuery<'waybillId'>().waybillId)
  const leave = useLeave()
  const contract = useLoaded(getClctContractTemplateUrl)

  /** Undefined until there is something to read. */
  const secondsLeft = ref<number>()
  let timer: ReturnType<typeof setTimeout> | undefined
  function countDown(seconds: number) {
    secondsLeft.value = seconds
    if (seconds) timer = setTimeout(countDown, 1000, seconds - 1)
  }
  watch(contract.data, address => address && countDown(CONTRACT_READ_SECONDS))
  onScopeDispose(() => clearTimeout(timer))

  const { run: sign, isRunning } = once(async () => {
    if (!waybillId) return toast.error('缺少运单号')
    // The request client has told of a failure.
    const answer = await markCarryContractPending({ waybillId }).catch(() => undefined)
    if (answer?.succeed) await leave('签署成功')
  })

  return { contract, secondsLeft, maySign: computed(() => secondsLeft.value === 0 && !isRunning.value), sign }
}
