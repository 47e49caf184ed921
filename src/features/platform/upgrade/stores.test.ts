/*
 * Leads each user agent to its brand's market by the end of the first link; "Mimir" must not pass
 * for the brand "mi", which counts only as a whole word.
 */
import { expect, test } from 'vitest'
import { marketPages } from './stores'

const app = 'com.zhouheng.owner'

test.each([
  ['Android 10; HUAWEI TAS-AL00', `com.huawei.appmarket;S.APP_PACKAGENAME=${app};end`],
  ['Android 12; LGE-AN00; HONOR', `com.hihonor.appmarket;S.APP_PACKAGENAME=${app};end`],
  ['Android 11; Mi 10 Build/RKQ1', `mimarket://details?id=${app}`],
  ['Android 13; 22081212C) XiaoMi/MiuiBrowser/17', `mimarket://details?id=${app}`],
  ['Android 14; PHZ110) HeyTapBrowser/45', `oaps://mk/dt?pkg=${app}`],
  ['Android 14; V2309A) VivoBrowser/18', `vivomarket://details?id=${app}`],
  ['Android 14; SM-S9180; Mimir', undefined],
])('%s', (userAgent, end) => {
  // An unknown brand has no first page, so both sides are undefined.
  expect(marketPages(userAgent)[0]?.slice(-(end ?? '').length)).toBe(end)
})
