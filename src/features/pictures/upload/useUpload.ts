import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { releaseFile, type ChosenFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { joinFormUploads } from './form-uploads'
import type { ProgressListener } from './presigned-upload'

export interface UploadedFile {
  ossKey: string
  fileUrl: string
  fileName?: string
}

export type UploadAdapter = (
  file: ChosenFile,
  options: { onProgress: ProgressListener },
) => Promise<UploadedFile>

interface UploadJob {
  send: UploadAdapter
  /** Takes over a file that has arrived; the next one waits for it. */
  accept: (uploaded: UploadedFile, file: ChosenFile) => unknown
  /** The last file has arrived. */
  finished?: () => void
  /** What the user is told. */
  texts: { failed: (error: Error) => string; noKey: string; noAddress: string }
}

/** Uploads files one after another. One that fails stays at the head of the queue, to be tried again or given up. */
export function useUpload({ send, accept, finished, texts }: UploadJob) {
  const queue = shallowRef<ChosenFile[]>([])
  const isBusy = ref(false)
  const percent = ref(0)
  const hasFailed = computed(() => !isBusy.value && queue.value.length > 0)
  let isGone = false
  joinFormUploads({ isBusy, hasFailed })

  /** Gives what went wrong, if anything did. */
  async function uploadFirst() {
    const [file] = queue.value
    percent.value = 0
    try {
      const uploaded = await send(file, { onProgress: share => (percent.value = Math.round(share * 100)) })
      if (!uploaded.ossKey?.trim()) return texts.noKey
      if (!uploaded.fileUrl) return texts.noAddress
      if (!isGone) await accept(uploaded, file)
      dropFirst()
      return undefined
    } catch (error) {
      console.error('上传失败:', error)
      return texts.failed(error as Error)
    }
  }

  async function run() {
    if (isBusy.value || !queue.value.length) return
    isBusy.value = true
    let complaint: string | undefined
    while (queue.value.length && !complaint) complaint = await uploadFirst()
    isBusy.value = false

    if (isGone) return
    if (complaint) toast.show(complaint)
    else finished?.()
  }

  function dropFirst() {
    const [first, ...rest] = queue.value
    if (first) releaseFile(first.path)
    queue.value = rest
  }

  onScopeDispose(() => {
    isGone = true
    while (queue.value.length) dropFirst()
  })

  return {
    queue,
    isBusy,
    percent,
    hasFailed,
    async add(files: ChosenFile[]) {
      if (!files.length || isGone) return
      queue.value = [...queue.value, ...files]
      await run()
    },
    async retry() {
      toast.close()
      await run()
    },
    async giveUp() {
      dropFirst()
      await run()
    },
  }
}

export type Upload = ReturnType<typeof useUpload>
