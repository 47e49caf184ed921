import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { releaseFile, type ChosenFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { admitFile, chooseFiles, type ChoiceRules, type FileSource } from '../choose-files'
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
  const admitted = shallowRef<ChosenFile[]>([])
  /** They show, and a form waits for them, while they are made smaller. */
  const incoming = shallowRef<ChosenFile[]>([])
  const queue = computed(() => [...admitted.value, ...incoming.value])
  const isSending = ref(false)
  const isBusy = computed(() => isSending.value || incoming.value.length > 0)
  const percent = ref(0)
  const hasFailed = computed(() => !isBusy.value && queue.value.length > 0)
  let isGone = false
  joinFormUploads({ isBusy, hasFailed })

  /** Gives what went wrong, if anything did. */
  async function uploadFirst() {
    const [file] = admitted.value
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
    } finally {
      percent.value = 0
    }
  }

  async function run() {
    if (isSending.value || !admitted.value.length) return
    isSending.value = true
    let complaint: string | undefined
    while (admitted.value.length && !complaint) complaint = await uploadFirst()
    isSending.value = false

    if (isGone) return
    if (complaint) toast.show(complaint)
    else if (!isBusy.value) finished?.()
  }

  function dropFirst() {
    const [first, ...rest] = admitted.value
    if (first) releaseFile(first.path)
    admitted.value = rest
  }

  onScopeDispose(() => {
    isGone = true
    while (admitted.value.length) dropFirst()
  })

  return {
    queue,
    isBusy,
    percent,
    hasFailed,
    /** If one of the files breaks a rule, none is sent. */
    async choose(source: FileSource, rules: ChoiceRules) {
      const files = await chooseFiles(source, rules)
      incoming.value = [...incoming.value, ...files]
      try {
        for (const file of files) await admitFile(file, source, rules)
        if (!isGone) admitted.value = [...admitted.value, ...files]
      } catch (error) {
        for (const { path } of files) releaseFile(path)
        if (!isGone) toast.show((error as Error).message)
      }
      incoming.value = incoming.value.filter(file => !files.includes(file))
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
