import { usePublishEntry, type PublishEntry } from '@/features/goods/repost/usePublishEntry'
import { loadAssistantOrder } from '@/features/shipment/draft/assistant-order'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { oldPublishPage } from '@/features/shipment/pages'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { reasonOf } from '@/utils/failure'
import { asText } from '@/utils/text'

async function enterWithOrder(orderSn: string): Promise<PublishEntry> {
  try {
    // Opened as a draft, so that no default replaces the order's terms.
    return { entryType: 'draft', form: await loadAssistantOrder(orderSn) }
  } catch (failure) {
    toast.show(reasonOf(failure, 'AI 货源加载失败'))
    return { entryType: 'normal', form: createDefaultPublishForm() }
  }
}

/** The full form begins with what the classic home has left, with a goods source, or with the assistant's order. */
export function useFullFormEntry() {
  const { type, goodsId } = oldPublishPage.useQuery()
  if (type !== 'clawPushTarde') return usePublishEntry('draft')
  const loading = useLoaded(() => enterWithOrder(asText(goodsId)))
  return { entry: loading.data, loading, failedText: undefined }
}
