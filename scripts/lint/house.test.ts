/*
 * Checks `objection` from both sides: a table of imports that it must refuse, each with a piece of
 * the expected reason, and a table of those that it must let pass. Most rows are judged by their
 * paths alone, but the rules on pages and on mutual imports look at the real `src` folder, so
 * moving sources can change those results.
 */
import { expect, test } from 'vitest'
import { objection } from './house.js'

test.each([
  ['src/store/user.ts', '@/hooks/usePagedList', 'stands below src/hooks'],
  ['src/kit/app.ts', '../utils/text', 'stands below src/utils'],
  ['src/service/host.ts', '@/api/account/account', 'stands below src/api'],
  ['src/features/h5/cashier.ts', '@/features/account/guards', '"h5" comes before "account"'],
  ['src/features/places/a.ts', '@/api/goods/goods-sources', '"places" comes before "goods"'],
  ['src/api/places/a.ts', '../goods/goods-sources', '"places" comes before "goods"'],
  ['src/pages/web-view/index.vue', '@/features/misc/thing', '"misc" is no subject'],
  ['src/subs/settings/web-view/index.vue', '../useSettings', 'another page (src/subs/settings)'],
  ['src/subs/settings/index.vue', '@/subs/login/login/components/LoginForm.vue', 'another page'],
  ['src/features/shipment/templates/a.ts', '../form/new-form', 'src/features/shipment/form leans on'],
  ['src/main.ts', '../sandbox/answer', 'over HTTP only'],
  ['sandbox/answer.ts', '../src/api/account/account', 'types of its operations only'],
  ['sandbox/trade/book.ts', '../areas/cargo/drivers', 'leans on none of them'],
])('%s may not import %s', (file, source, why) => {
  expect(objection(file, source)).toContain(why)
})

// `src/store` may use `src/api` because it stands later in `FOLDERS`, at index 7 against 6. `vue`
// passes since only sources that begin with `@/` or a dot are resolved and judged.
test.each([
  ['src/features/goods/a.ts', '@/features/places/regions/store'],
  ['src/store/user.ts', '@/api/payments/wallet'],
  ['src/subs/login/login/components/LoginForm.vue', '../useLoginForm'],
  ['src/App.vue', '@/tabbar/index.vue'],
  ['src/features/shipment/form/a.ts', '../templates/fields'],
  ['src/features/shipment/pages.ts', './form/new-form'],
  ['src/kit/app.ts', 'vue'],
])('%s may import %s', (file, source) => {
  expect(objection(file, source)).toBeUndefined()
})
