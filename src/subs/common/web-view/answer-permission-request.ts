/*
 * Settles a permission request of the H5 page in two stages, first a dialog of the app that gives
 * the reason, then the phone's own permission. The outcome goes out twice, on the bus for the app
 * and through `answer` for the H5 page.
 */
import type { H5Message } from '@/features/h5/view/message'
import { requestPhonePermission } from '@/features/platform/phone-permissions'
import { bus } from '@/kit/bus'
import { useGlobalMessageStore } from '@/store/global-message'

const TEXTS = new Map([
  ['location', ['位置权限', '需要获取您的位置信息，以便为您推荐附近的司机和计算运输距离']],
  ['camera', ['相机权限', '需要使用您的相机来拍摄产品信息、货物照片等']],
  ['album', ['相册权限', '需要访问您的相册，以便上传货物图片']],
  ['contacts', ['通讯录权限', '需要访问您的通讯录，以便快速添加联系人信息']],
  ['microphone', ['麦克风权限', '需要使用麦克风进行语音通话']],
  ['notification', ['通知权限', '需要推送通知权限，以便及时通知您订单状态变化']],
])
/**
 * Used for a type without an entry above, which is still asked for.
 */
const OTHER = ['权限请求', '需要您的授权才能使用此功能']

/** Asks the user, then the phone, and tells the H5 page how it went. */
export async function answerPermissionRequest(type: string, answer: (message: H5Message) => void) {
  // An empty type ends here: no dialog, and no answer either.
  if (!type) return
  const [title, msg] = TEXTS.get(type) ?? OTHER
  const isAgreed = await useGlobalMessageStore().isConfirmed({ title, msg, confirmButtonText: '允许' })
  // Declining the dialog makes this false without asking the phone.
  const granted =
    isAgreed &&
    (await requestPhonePermission(type, {
      blocked: { title: '权限被禁用', msg: '请在系统设置中开启相关权限' },
    }))
  bus.emit('permissionResult', { type, granted })
  answer({ type: 'permissionResult', data: { permissionType: type, granted } })
}
