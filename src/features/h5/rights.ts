import { right } from '@/store/rights'

/** What a user needs for a page of the settlement platform, by its code; the others are open to everybody. */
export const PlatformPageRights = {
  10: right('1606892266175229'),
  20: right('382608411495353'),
  30: right('1606892266175131'),
  60: right('1606892266175193'),
  70: right('1606892266175130'),
  72: right('1620869195200'),
  73: right('166053711428626'),
  80: right('1606892266175133'),
  90: right('1606892266175134'),
}
