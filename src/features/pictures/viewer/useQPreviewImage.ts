import { useTemplateRef } from 'vue'

export interface PreviewOptions {
  images: string[]
  startPosition?: number
}

/** Opens the `<QzQPreviewImage ref="qPreviewRef" />` of the calling component. */
export function useQPreviewImage() {
  const viewer = useTemplateRef<{ previewImage: (options: PreviewOptions) => unknown }>('qPreviewRef')
  return { previewImage: (options: PreviewOptions) => void viewer.value?.previewImage(options) }
}
