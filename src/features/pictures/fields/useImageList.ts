import { computed, type Ref } from 'vue'
import { hideLoading, showLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import { tellFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import type { FileSource } from '../choose-files'
import { uploadShipperFile } from '../upload/shipper-file'
import { useUpload, type UploadAdapter } from '../upload/useUpload'
import { viewPictures } from '../viewer/view-pictures'

export interface ImageUploadItem {
  attachmentOssKey: string
  url: string
  attachmentName: string
}

export interface ImageListOptions {
  maxCount?: number
  /** In MB, after the picture has been made smaller. */
  maxSize?: number
  allowedFormats?: string[]
  wrongFormatText?: string
  tooLargeText?: string
  tooManyText?: string
  /** What the user reads when an upload has failed. */
  explainFailure?: (error: Error) => string
  businessType?: string
  /** Uploads in place of the shippers' storage. */
  presignedUploadAdapter?: UploadAdapter
  /** Gives the address to view a picture at, where its `url` won't do. */
  previewUrlResolver?: (item: ImageUploadItem, position: number) => string | Promise<string>
  /** A picture has joined the list. */
  onUploaded?: (item: ImageUploadItem) => unknown
}

/** What can be done with a list of uploaded pictures. */
export function useImageList(
  items: Ref<ImageUploadItem[]>,
  options: ImageListOptions & { maxCount: number },
) {
  const toStorage: UploadAdapter = (file, { onProgress }) =>
    uploadShipperFile({
      file,
      presignedParams: { businessType: options.businessType ?? 'rdkGoods' },
      onProgress,
    })

  const upload = useUpload({
    send: (file, progress) => (options.presignedUploadAdapter ?? toStorage)(file, progress),
    accept({ ossKey, fileUrl, fileName }) {
      const attachmentName = fileName || `货物图片_${Date.now()}_${items.value.length}.jpg`
      const item = { attachmentOssKey: ossKey, url: fileUrl, attachmentName }
      items.value = [...items.value, item]
      options.onUploaded?.(item)
    },
    // No toast over a dialog about one of the pictures.
    finished: () => useGlobalMessageStore().message || toast.success('上传成功'),
    texts: {
      failed: error => options.explainFailure?.(error) ?? '上传失败，请重试',
      noKey: '上传失败：未获取到 ossKey',
      noAddress: '上传失败：未获取到图片地址',
    },
  })

  /** How many more may be chosen. */
  const room = computed(() => options.maxCount - items.value.length - upload.queue.value.length)

  async function choose(source: FileSource) {
    const { maxCount, maxSize = 5, allowedFormats = [] } = options
    await upload.choose(source, {
      count: room.value,
      maxSize,
      extensions: allowedFormats,
      tooLargeText: options.tooLargeText ?? `图片大小不得大于${maxSize}M`,
      wrongFormatText: options.wrongFormatText ?? `仅支持 ${allowedFormats.join('、')} 格式的图片`,
      tooManyText: options.tooManyText ?? `最多只能上传${maxCount}张图片`,
    })
  }

  async function preview(startPosition: number) {
    const { previewUrlResolver } = options
    if (!previewUrlResolver)
      return viewPictures(
        items.value.map(({ url }) => url),
        startPosition,
      )
    showLoading('加载中...', { mask: true })
    try {
      await viewPictures(await Promise.all(items.value.map(previewUrlResolver)), startPosition)
    } catch (error) {
      tellFailure(error, { otherwise: '图片加载失败，请稍后重试' })
    } finally {
      hideLoading()
    }
  }

  function remove(position: number) {
    const key = items.value[position].attachmentOssKey
    items.value = items.value.filter((item, index) =>
      key ? item.attachmentOssKey !== key : index !== position,
    )
    toast.success('删除成功')
  }

  return { upload, room, choose, preview, remove }
}
