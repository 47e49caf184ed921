// A form that is sent while a picture is on its way would go out with the old one, or with none.
import { hasInjectionContext, inject, onScopeDispose, provide, type InjectionKey, type Ref } from 'vue'

type UploadState = Record<'isBusy' | 'hasFailed', Readonly<Ref<boolean>>>

const uploadsKey: InjectionKey<Set<UploadState>> = Symbol('uploads of a form')

/** Why a form with this upload can't be sent yet. */
export function uploadComplaint(
  { isBusy, hasFailed }: UploadState,
  { waitText = '图片上传中，请稍候', failedText = '有图片上传失败，请重新上传或删除' } = {},
) {
  if (isBusy.value) return waitText
  return hasFailed.value ? failedText : undefined
}

/** Gives the means to ask for the complaint of all uploads below this component, however deep their fields lie. */
export function useFormUploads() {
  const uploads = new Set<UploadState>()
  provide(uploadsKey, uploads)
  return () => [...uploads].map(upload => uploadComplaint(upload)).find(Boolean)
}

export function joinFormUploads(upload: UploadState) {
  const uploads = hasInjectionContext() ? inject(uploadsKey, undefined) : undefined
  uploads?.add(upload)
  onScopeDispose(() => uploads?.delete(upload))
}
