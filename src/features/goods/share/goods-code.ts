import {
  pageQueryGoodsCode,
  printGoodsQrCode,
  queryQRCodeConfig,
  type GoodsCodeStyle,
  type GoodsQrCodeRequest,
} from '@/api/goods/goods-code'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { ownCompanyId } from '@/store/own-company'
import { isSameCode } from '@/utils/text'

const CODES_IN_USE = 20

/** Such a company hands out codes that stand for all the goods bound to them. */
export const usesGoodsCodes = (style: GoodsCodeStyle) => isSameCode(style.configSwitch, CODES_IN_USE)

/** How the company wants its posters. Empty, which is the usual look, when that can't be had. */
export async function loadCodeStyle(): Promise<GoodsCodeStyle> {
  const companyId = ownCompanyId()
  try {
    return (companyId && (await queryQRCodeConfig({ companyId })).model?.[0]) || {}
  } catch (error) {
    console.error('获取货源码配置失败:', error)
    return {}
  }
}

async function findCodes(filter: { identifyCode: string } | { searchCode: string }) {
  const filterModel = { companyId: ownCompanyId(), ...filter }
  const answer = await pageQueryGoodsCode({ currentPage: 1, pageLength: 20, filterModel }).catch(() => {})
  return answer?.model?.length ? answer.model : undefined
}

/** The name of a goods code, else its slogan. */
export async function loadCodeTitle(code: string) {
  const codes = (await findCodes({ identifyCode: code })) ?? (await findCodes({ searchCode: code }))
  const found = codes?.find(({ identifyCode }) => isSameCode(identifyCode, code))
  return found?.identifyCodeName || found?.codeName || found?.tagLine || found?.slogan
}

type CodeRequest = Pick<GoodsQrCodeRequest, 'bizIdentifyCode' | 'bizOrderNo' | 'qrType' | 'sharingCodeType'>

/** The number that a QR code carries. */
export async function loadIdentifyCode(request: CodeRequest) {
  const { model } = await printGoodsQrCode({
    ...request,
    inviteBizId: ownCompanyId() || undefined,
    inviteBizType: '10',
    sourceType: APP_CONSTANTS.sysType,
  })
  return model?.[0]
}
