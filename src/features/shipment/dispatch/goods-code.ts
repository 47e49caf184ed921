import { chooser } from '@/hooks/chooser'

export interface ChosenGoodsCode {
  identifyCode: string
  /** Missing when the user keeps the code that the page was opened with. */
  identifyCodeName?: string
}

/** null takes the code away. */
export const goodsCodeChooser = chooser<{ goodsQrCode: ChosenGoodsCode | null }>('ON_CHOOSED_CODE_ADD')
