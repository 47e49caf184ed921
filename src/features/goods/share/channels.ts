import { pause } from '@/async/pause'
import { saveImageToAlbum } from '@/features/pictures/download'
import { hideLoading, showLoading } from '@/kit/feedback'
import { NotAvailable } from '@/kit/not-available'
import { sharePicture } from '@/kit/abilities/share'
import { toast } from '@/kit/toast'
import {
  SHARE_SAVE_ICON_AT_2X_PNG,
  SHARE_WX_LOGO_AT_2X_PNG,
  SHARE_WX_TIME_LINE_AT_1X_PNG,
} from '@/static/remote-pictures'
import type { Picture } from './picture'
import type { Shared } from './share-store'

export interface Channel {
  title: string
  icon: string
  events: Record<Shared['kind'], string>
  /** True when the picture has left the app, and the sheet has done its work. */
  take: (path: string) => Promise<boolean>
}

const PATIENCE = 20_000

async function save(path: string) {
  await saveImageToAlbum(path)
  return false
}

/** Where the phone has no share sheet, the user sends the picture on from their album. */
async function handOver(path: string) {
  try {
    return await sharePicture(path)
  } catch (error) {
    if (error instanceof NotAvailable) return save(path)
    console.error('[share]', error)
    toast.error('分享失败，请稍后重试')
    return false
  }
}

export const CHANNELS: Channel[] = [
  {
    title: '微信',
    icon: SHARE_WX_LOGO_AT_2X_PNG,
    events: {
      goods: 'cargo_btn_share_wechat_sharecode_layer',
      code: 'cargo_btn_share_wechat_cargocode_layer',
    },
    take: handOver,
  },
  {
    title: '朋友圈',
    icon: SHARE_WX_TIME_LINE_AT_1X_PNG,
    events: {
      goods: 'cargo_btn_share_moments_sharecode_layer',
      code: 'cargo_btn_share_moments_cargocode_layer',
    },
    take: handOver,
  },
  {
    title: '保存图片',
    icon: SHARE_SAVE_ICON_AT_2X_PNG,
    events: { goods: 'cargo_btn_save_share_code_layer', code: 'cargo_btn_save_cargo_code_layer' },
    take: save,
  },
]

/** The poster's path, once it is drawn. Empty when the user has been told why there is none. */
export async function waitForPoster(poster: Picture) {
  if (poster.path) return poster.path
  showLoading('海报生成中...', { mask: true })
  await Promise.race([poster.draw(), pause(PATIENCE)])
  hideLoading()
  if (!poster.path) toast.error(poster.hasFailed ? '生成海报失败' : '海报生成超时，请稍后重试')
  return poster.path
}
