/*
 * Works out from the goods source's configuration whether the carrier agreements must be accepted,
 * and whether that has been settled. The flag and the agreements load separately, and the computed
 * values follow the flag and the user's tick.
 */
import { computed, ref } from 'vue'
import { AgreementDisplayLocation } from '@/api/account/agreements'
import { getGoodsConfigDetail } from '@/api/goods/goods-sources'
import { loadAgreements } from '@/features/account/agreements/documents'
import { useLoaded } from '@/hooks/useLoaded'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'

const [ON_THE_PLATFORM, OFFLINE] = ['10', '20']

async function loadFlag(goodsId: string) {
  // The configuration may come as JSON text or as an object.
  const told = (await getGoodsConfigDetail({ goodsId })).model?.configParams
  const config = typeof told === 'string' ? parseRecord<{ viewCarrierAgreementFlag: string }>(told) : told
  return asText(config?.viewCarrierAgreementFlag)
}

/** Where the contract with the carrier is made. Unless the platform says otherwise, its agreements must be accepted. */
export function useCarrierAgreement(goodsId: string) {
  const told = useLoaded(() => loadFlag(goodsId)).data
  // An empty flag counts as '10', which asks for acceptance. With '20' nothing is asked, so
  // `isSettled` holds at once.
  const flag = computed(() => told.value || ON_THE_PLATFORM)
  const isAsked = computed(() => flag.value === ON_THE_PLATFORM)
  const isAgreed = ref(false)

  return {
    agreements: useLoaded(() => loadAgreements(AgreementDisplayLocation.S03)).data,
    isAsked,
    isAgreed,
    isOffline: computed(() => flag.value === OFFLINE),
    isSettled: computed(() => !isAsked.value || isAgreed.value),
  }
}
