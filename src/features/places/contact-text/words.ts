/** The words and small tools of the finders. Each list is a pattern's alternatives: their order decides. */

export const HAN = '[\\u4e00-\\u9fa5]'
/** What stands before the first character of a word. */
export const EDGE = '(?:^|[^\\u4e00-\\u9fa5])'

export const NAME_LABELS = '联系人|收件人|姓名|名字|称呼|收货人|发货人|寄件人|提货人'
export const ADDRESS_LABELS = '收货地址|发货地址|详细地址|收件地址|送货地址|收货地|地址|地点|位置'
export const UNIT_LABELS = '单位名称|收货单位|发货单位|单位'
export const PHONE_LABELS = '电话|手机|联系方式|联系电话'
export const ALL_LABELS = [NAME_LABELS, ADDRESS_LABELS, UNIT_LABELS, PHONE_LABELS].join('|')

export const HONORIFICS = '先生|女士|老板|经理|总(?![部公厂仓站])'
export const MUNICIPALITY_NAMES = '北京市|上海市|天津市|重庆市|北京|上海|天津|重庆'
export const PROVINCE_SHORT_NAMES =
  '山东|四川|广东|浙江|江苏|河南|河北|湖北|湖南|安徽|福建|江西|辽宁|吉林|陕西|山西|云南|贵州|海南|青海|甘肃|台湾|香港|澳门|广西|宁夏|新疆|西藏|内蒙古|黑龙江'
export const PROVINCE_PREFIXES = `北京|上海|天津|重庆|${PROVINCE_SHORT_NAMES}`

/** A pattern with word lists in it, its backslashes written as in a literal. */
export const pattern = (parts: TemplateStringsArray, ...words: string[]) =>
  new RegExp(String.raw(parts, ...words))

export const everywhere = ({ source }: RegExp) => new RegExp(source, 'g')

export const escapeRegExp = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

/** One blank for each run of whitespace, and none at the ends. */
export const tidy = (text: string) => text.replace(/\s+/g, ' ').trim()

/** What stands between the words of a text; for use within brackets. */
export const BREAKS = '\\s，,、;；|/:：'

export const withoutOuterSeparators = (text: string) =>
  text.replace(everywhere(pattern`^[${BREAKS}]+|[${BREAKS}]+$`), '')

/** What follows each of these labels, past its colon. */
export const textsAfter = (labels: string, text: string) =>
  [...text.matchAll(everywhere(pattern`(?:${labels})[:：\s]*`))].map(label =>
    text.slice(label.index + label[0].length),
  )

/** A labelled value ends with its line, or at the next of these labels that has a colon or begins a word. */
export function valueBefore(labels: string, text: string) {
  const [line] = text.split(/[\r\n]/)
  const value = pattern`^(?!(?:${labels})[:：]).*?(?:.(?=(?:${labels})[:：])|[\s，,](?=${labels}))`
  return value.exec(line)?.[0] ?? line
}
