import { shallowRef } from 'vue'
import { normalizePageTmplType } from '@/features/shipment/model/templates'
import { loadGoodsRepeatDetail, type FormAgain } from './load-again'
import { takeCarrierOrderEntry } from './order-form'
import { normalizePublishEntryType, type EntryType } from '@/features/shipment/form/entry'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { publishPage } from '@/features/shipment/pages'
import { useLoaded } from '@/hooks/useLoaded'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { reasonOf } from '@/utils/failure'
import { asText } from '@/utils/text'

export interface PublishEntry extends Partial<FormAgain> {
  entryType: EntryType
}

/** What a form's page begins with, by its address; `plain` when that names nothing. There is no form until all has come. */
export function usePublishEntry(plain: 'normal' | 'draft' = 'normal') {
  const query = publishPage.useQuery()
  const page = usePage()
  const tell = (text?: string) => text && page.stage !== 'closed' && toast.show(text)
  const type = normalizePublishEntryType(query.type)
  const goodsId = asText(query.goodsId)
  const template = normalizePageTmplType(query.tmplType)
  const blank = (entryType: EntryType = 'normal'): PublishEntry => ({
    entryType,
    form: createDefaultPublishForm(template),
  })

  if (query.type === 'findDriver' || query.type === 'findCarrier') {
    const entryType = query.type
    const loadForm = takeCarrierOrderEntry(entryType, template, query.ignoreTmpl === '1')
    if (loadForm) {
      // Without the order's places the form could never be sent, so a failure offers another try.
      const loading = useLoaded(async (): Promise<PublishEntry> => ({ entryType, form: await loadForm() }))
      return { entry: loading.data, loading, failedText: '获取货源详情失败' }
    }
    tell('承运订单加载失败')
  }

  if (type === 'normal' && plain === 'draft') return { entry: shallowRef<PublishEntry>({ entryType: plain }) }
  if (type !== 'repost' && type !== 'submit') return { entry: shallowRef(blank(type)) }
  if (!goodsId) {
    tell('缺少货源 ID')
    return { entry: shallowRef(blank()) }
  }

  const loading = useLoaded(async (): Promise<PublishEntry> => {
    try {
      const again = await loadGoodsRepeatDetail(
        goodsId,
        type,
        query.ignoreTmpl === '1' ? template : undefined,
      )
      tell(again.notice)
      return { ...again, entryType: type }
    } catch (failure) {
      console.error('[loadGoodsRepeatDetail]', failure)
      tell(reasonOf(failure, '加载货源失败'))
      // An empty form would publish a second goods source beside the saved one.
      if (type === 'submit') throw failure
      return blank()
    }
  })
  return { entry: loading.data, loading, failedText: '加载货源失败' }
}
