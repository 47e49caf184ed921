import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

export interface GoodsQrCodeRequest {
  /** The goods code, or without one the goods id. */
  bizIdentifyCode?: string
  bizOrderNo?: string
  /** The company that invites. */
  inviteBizId?: string
  inviteBizType: '10'
  qrType: string
  sourceType: string
  sharingCodeType?: number
  /** For a sub-order without a goods source. */
  bizModelType?: '80'
}

/** The number that stands for a shared goods source. */
export const printGoodsQrCode = post<GoodsQrCodeRequest, string[] | undefined>(
  'shipper',
  '/mt-goods-code/print-QR-code',
)

/** The same for a sub-order of the transport management. */
export const printUserGoodsQrCode = post<GoodsQrCodeRequest, string[] | undefined>(
  'shipper',
  '/mt-goods-code/print-QR-code',
  { urlPrefix: '/pvx-user' },
)

export interface GoodsCode {
  id: string
  identifyCode: string
  identifyCodeName?: string
  codeName?: string
  tagLine?: string
  slogan?: string
  supplyBindNum?: number
  orderBindNum?: number
}

export const pageQueryGoodsCode = post<
  PageQuery<{ companyId: string; identifyCode?: string; searchCode?: string }>,
  GoodsCode[]
>('shipper', '/mt-goods-code/query-goods-code-page')

/** How a company's shared code looks. The first one counts. */
export interface GoodsCodeStyle {
  id?: string
  /** "20": goods codes are in use. */
  configSwitch?: string
  /** "1": in large type. */
  isEnableLargeFont?: string
  configStyle?: string
  /** To which drivers the code shows the freight. */
  frtfeePricDriverVisType?: string[]
  /** 1: the goods code is masked. */
  hideCodeFlag?: number
  isShowCompanyName?: string
  companyName?: string
  isShowDistance?: string
  appGoodsListTitle?: string
}

export const queryQRCodeConfig = post<{ companyId: string }, GoodsCodeStyle[]>(
  'shipper',
  '/mt-goods-code/query-QR-code-config',
)

export interface UserGoodsCodeStyle {
  qrType?: string
  configStyle?: string
  /** A list, or a text joined with ",". */
  showFieldNameList?: string[] | string
  /** The invoice types that the price is shown for. */
  displayUnitPriceConditions?: (number | string)[]
  companyName?: string
}

export const queryUserQRCodeConfig = post<{ companyId: string; bizType: '1' }, UserGoodsCodeStyle[]>(
  'shipper',
  '/mt-goods-code/query-QR-code-config',
  { urlPrefix: '/pvx-user' },
)
