/*
 * Edits a remark along with the tags that help to write it. The text comes in through the query,
 * the chosen ids from the draft and the tags on offer from dictionaries. Confirming sends them
 * back by two ways: the ids are saved to the draft, the text is the page's answer.
 */
import { computed, ref } from 'vue'
import { CapacityType } from '@/configs/trade-codes'
import { loadDictionary } from '@/features/platform/dictionaries'
import { saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { useOpenedFromForm } from '@/features/shipment/draft/useOpenedFromForm'
import { remarkPage } from '@/features/shipment/pages'
import { REMARK_TAGS, remarkChooser, withPhrase } from '@/features/shipment/remark/remark'
import { useLoaded } from '@/hooks/useLoaded'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { asText, lengthOf } from '@/utils/text'

export const LONGEST_REMARK = 500

/** The query holds it as JSON. */
function readRemark(remarkData = '') {
  // Text that doesn't parse and JSON of another type, such as 12, both give an empty remark.
  try {
    const remark: unknown = JSON.parse(remarkData)
    return typeof remark === 'string' ? remark : ''
  } catch {
    return ''
  }
}

async function loadGroup(title: string, dictionary: string) {
  const items = await loadDictionary(dictionary)
  return { title, tags: items.map(item => ({ value: asText(item.dictValue), label: item.valueName })) }
}

export function useRemarkPage() {
  const query = remarkPage.useQuery()
  const { draft, scene } = useOpenedFromForm()
  const answer = remarkChooser.useAnswer()

  const remark = ref(readRemark(query.remarkData))
  const chosenIds = ref(draft.tagList)

  const offer = useLoaded(async () => {
    // For a carrier nothing is loaded. Otherwise Promise.all fails as a whole, so one dictionary
    // that doesn't come fails the offer, and the next show asks for all of them again.
    if (query.publishMainBodyType === CapacityType.CARRIER) return []
    const forQuickForm = scene === 'simple' ? [loadGroup('运费相关', REMARK_TAGS.period)] : []
    return Promise.all([loadGroup('用车相关', REMARK_TAGS.usage), ...forQuickForm])
  })
  onShow(() => offer.status.value === 'failed' && void offer.refresh())

  /** A tag that is taken back leaves its words in the text: they may have been edited. */
  function toggle(id: string, tags: { value: string; label: string }[]) {
    if (chosenIds.value.includes(id)) {
      chosenIds.value = chosenIds.value.filter(chosen => chosen !== id)
      return
    }
    const longer = withPhrase(remark.value, tags.find(tag => tag.value === id)!.label)
    // Measured with the phrase already added and before anything is changed, so a refused tag
    // touches neither the text nor the ids. Exactly 500 still passes.
    if (lengthOf(longer) > LONGEST_REMARK) return toast.show(`备注最多${LONGEST_REMARK}字`)
    remark.value = longer
    chosenIds.value.push(id)
  }

  function confirm() {
    saveShipmentDraft('tagList', chosenIds.value)
    return answer({ remark: remark.value })
  }

  const groups = computed(() => offer.data.value?.filter(({ tags }) => tags.length) ?? [])
  return { remark, groups, chosenIds, toggle, confirm }
}
