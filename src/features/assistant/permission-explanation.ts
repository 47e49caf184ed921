import { storage } from '@/kit/storage'
import { useGlobalMessageStore } from '@/store/global-message'
import { isAndroid } from '@/utils/phone/os-platform'

// prettier-ignore
const PERMISSION_EXPLANATIONS = {
  camera: { title: '相机权限说明', msg: '小衡需要使用相机拍摄您提供的图片。点击同意后，将继续申请系统相机权限。' },
  album: { title: '相册权限说明', msg: '小衡需要访问您选择的图片，以便识别图片内容。点击同意后，将继续申请系统相册权限。' },
  microphone: { title: '麦克风权限说明', msg: '小衡需要使用麦克风采集语音并转换为文字。点击同意后，将继续申请系统麦克风权限。' },
}

/** Android's own question gives no reason, so the app gives it first, until the user has agreed once. */
export async function confirmPermissionExplanation(kind: keyof typeof PERMISSION_EXPLANATIONS) {
  const key = `xh_permission_prompt_${kind}`
  if (!isAndroid() || storage.get(key) === true) return true
  const isAgreed = await useGlobalMessageStore().isConfirmed({
    ...PERMISSION_EXPLANATIONS[kind],
    confirmButtonText: '同意',
    cancelButtonText: '拒绝',
  })
  if (isAgreed) storage.set(key, true)
  return isAgreed
}
