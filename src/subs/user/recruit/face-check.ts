import { splitAddress } from '@/kit/pages'
import { decodeQuery } from '@/utils/routes/decode-query'

export const FACE_CONSENT = {
  title: '温馨提示',
  msg: '为保障您的账户安全，需要进行人脸识别验证',
  confirmButtonText: '人脸核验',
}

export const FACE_CHECK_UNAVAILABLE = '人脸识别启动失败，请稍后重试'

/** The platform names a face check by an address, of which the app's own page for it needs only the query. */
export const faceCheckQuery = (faceVerifyUrl: string) => decodeQuery(splitAddress(faceVerifyUrl).query)
