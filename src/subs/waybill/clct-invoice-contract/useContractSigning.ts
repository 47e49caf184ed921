import { computed, onScopeDispose, ref, watch } from 'vue'
import { markCarryContractPending } from '@/api/waybills/waybill-contracts'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { getClctContractTemplateUrl } from '@/features/waybills/contracts/carry-contract'
import { isCarryContractUnsigned } from '@/features/waybills/model/rules'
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

  /** Undefined until there is something to read. */
  const secondsLeft = ref<number>()
  let timer: ReturnType<typeof setTimeout> | undefined
  function countDown(seconds: number) {
    secondsLeft.value = seconds
    if (seconds) timer = setTimeout(countDown, 1000, seconds - 1)
  }
  watch(contract.data, address => address && countDown(CONTRACT_READ_SECONDS))
  onScopeDispose(() => clearTimeout(timer))

  async function wasSigned() {
    const { model } = await queryShipperWaybillDetail({ waybillId })
    return Boolean(model && !isCarryContractUnsigned(model))
  }

  const { run: sign, isRunning } = useCommand({
    async run(step) {
      if (!waybillId) return toast.error('缺少运单号')
      await step.send(() => markCarryContractPending({ waybillId }), {
        about: 'contract',
        entered: waybillId,
        find: wasSigned,
      })
      await leave('签署成功')
    },
  })

  return { contract, secondsLeft, maySign: computed(() => secondsLeft.value === 0 && !isRunning.value), sign }
}
