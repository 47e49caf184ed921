import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { DictItem } from '@/api/platform/dictionaries'

export interface ShareTrackContext {
  page_name: string
  fsrc_id: string
  fsrc_code: string
  invoice_type: string
}

/** What the share sheet is about to share, between the page that offers it and the sheet. */
export const useShareStore = defineStore('share', () => {
  const shareTrackContext = ref<ShareTrackContext>({
    page_name: '',
    fsrc_id: '',
    fsrc_code: '',
    invoice_type: '',
  })
  return {
    loading: ref(false),
    /** The sheet opens only while this is set; preparing it clears it for a user who may not share. */
    canShare: ref(false),
    shareGoodsModel: ref<Record<string, unknown>>({}),
    pvxPackTypeModel: ref<DictItem[]>([]),
    wxShareImage: ref(''),
    posterPainterImg: ref(''),
    isGoodsCodeShare: ref(false),
    goodsCodePainterImg: ref(''),
    /** "10" plain; "20" a code that opens through the share-redirect page. */
    shareStyle: ref<'10' | '20'>('10'),
    shareTrackContext,
    setShareTrackContext: (context: ShareTrackContext) => void (shareTrackContext.value = { ...context }),
  }
})
