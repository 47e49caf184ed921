import { chooser } from '@/hooks/chooser'

export const REMARK_PAGE = '/subs/home/remark-page/index'
export const remarkChooser = chooser<{ remark: string }>('ON_REMARK_SELECTED')

/** The dictionaries of ready-made phrases. */
export const REMARK_TAGS = {
  usage: 'goods_source_remark',
  period: 'simple_goods_source_settlement_period_remark',
}

export const withPhrase = (remark: string, phrase: string) =>
  !remark || /[，,]$/.test(remark) ? remark + phrase : `${remark}，${phrase}`
