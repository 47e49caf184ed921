/*
 * Holds the photos of the composer and takes each from uploading through parsing to ready or
 * failed. choose adds them to the list first and then admits and uploads them, writing each change
 * into the attachment itself. What was parsed is offered to the next question, and confirmReady
 * tells whether it may be sent. The blob addresses belong to the list: remove, clear and the end
 * of the scope release them.
 */
import { computed, onScopeDispose, shallowReactive, shallowRef } from 'vue'
import type { AssistantFile } from '@/api/assistant/files'
import { admitFile, chooseFiles } from '@/features/pictures/choose-files'
import { releaseFile, type ChosenFile } from '@/kit/files'
import { toast } from '@/kit/toast'
import { reasonOf } from '@/utils/failure'
import { asText } from '@/utils/text'
import type { ParsedAttachment } from '../conversation/messages'
import { confirmPermissionExplanation } from '../permission-explanation'
import { uploadAssistantFile } from './upload'

export type PhotoSource = 'camera' | 'album'

/** Known by its own blob address, never by its name: a camera may give all its photos the same. */
export interface ComposerAttachment extends ChosenFile {
  status: 'uploading' | 'parsing' | 'ready' | 'failed'
  /** Once its bytes are stored. */
  fileId?: string
  parsed?: ParsedAttachment
  errorMessage?: string
}

const MOST = 9

/** Why a stored file is of no use: for its own line, and for the toast. */
function flawOf({ status, recognitionError, extractedText }: AssistantFile, name: string) {
  // Each flaw is a pair, the text for the photo's own line and the one for the toast, which names
  // the photo where the line needn't. The status is looked at first, since the other fields only
  // count for a READY file.
  if (status !== 'READY') return ['文件处理失败，请重试', `「${name}」处理失败，请重试`]
  if (recognitionError) return [recognitionError, recognitionError]
  return asText(extractedText) ? undefined : ['未识别到文字，请重试', `「${name}」未识别到文字，请重试`]
}

/** The photos that go with the next question. */
export function useAttachments() {
  const list = shallowRef<ComposerAttachment[]>([])
  const withStatus = (wanted: ComposerAttachment['status']) =>
    list.value.find(({ status }) => status === wanted)

  async function choose(source: PhotoSource) {
    if (list.value.length >= MOST) return toast.show(`最多添加${MOST}张图片`)
    if (!(await confirmPermissionExplanation(source))) return
    const tooManyText = `最多添加${MOST}张图片`
    // Only the free places are offered: with 7 photos in the list, 2 more can be chosen.
    const files = await chooseFiles(source, { count: MOST - list.value.length, tooManyText })
    // The list is shallow, so a change of status is noticed only because each attachment is
    // reactive itself. The same objects must go into the list and into the upload, or the progress
    // would be lost.
    const added = files.map(file => shallowReactive<ComposerAttachment>({ ...file, status: 'uploading' }))
    list.value = [...list.value, ...added]
    // One after another: a phone can't hold nine large photos open.
    for (const attachment of added)
      await admitFile(attachment, source).then(
        () => void uploadAndParse(attachment),
        failure => fail(attachment, failure),
      )
  }

  // Failed photos stay in the list with their reason until they are removed.
  const fail = (attachment: ComposerAttachment, failure: unknown) =>
    void Object.assign(attachment, { status: 'failed', errorMessage: reasonOf(failure, '上传失败') })

  async function uploadAndParse(attachment: ComposerAttachment) {
    const change = (fields: Partial<ComposerAttachment>) => void Object.assign(attachment, fields)
    try {
      const file = await uploadAssistantFile(attachment, fileId => change({ fileId, status: 'parsing' }))
      const [errorMessage, notice] = flawOf(file, attachment.name) ?? []
      if (!errorMessage)
        return change({
          status: 'ready',
          parsed: { kind: 'image', file: { ...file, extractedText: asText(file.extractedText) } },
        })
      change({ status: 'failed', errorMessage })
      // A photo may be removed while it is being read; the user needn't hear of it then.
      if (list.value.includes(attachment)) toast.show(notice)
    } catch (failure) {
      fail(attachment, failure)
    }
  }

  function remove(attachment: ComposerAttachment) {
    // Compares by identity, so callers must pass the very object from the list.
    list.value = list.value.filter(kept => kept !== attachment)
    releaseFile(attachment.path)
  }

  // remove puts a new array in place of the old, so this loop over the old one skips nothing.
  const clear = () => list.value.forEach(remove)
  onScopeDispose(clear)

  /** If not, the user knows why. */
  function confirmReady() {
    if (withStatus('uploading')) return false
    // Parsing goes before failed: with one photo of each, the user is asked to wait.
    const obstacle = withStatus('parsing') ? '附件解析中，请稍候' : withStatus('failed')?.errorMessage
    if (obstacle) toast.show(obstacle)
    return !obstacle
  }

  return {
    list,
    parsed: computed(() => list.value.flatMap(({ parsed }) => parsed ?? [])),
    failed: computed(() => withStatus('failed')),
    choose,
    remove,
    clear,
    confirmReady,
  }
}

export type Attachments = ReturnType<typeof useAttachments>
