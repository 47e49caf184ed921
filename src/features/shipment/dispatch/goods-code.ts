import { chooser } from '@/hooks/chooser'

export const GOODS_CODE_PAGE = '/subs/home/good-code/index'

/** null takes the code away. One that was only confirmed again comes without its name. */
export const goodsCodeChooser = chooser<{
  goodsQrCode: { identifyCode: string; identifyCodeName?: string } | null
}>('ON_CHOOSED_CODE_ADD')
