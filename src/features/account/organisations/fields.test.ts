import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, reactive, type App, type Component } from 'vue'
import { useUserStore } from '@/store/user'
import OrgRow from './OrgRow.vue'
import OrgField from './OrgField.vue'

vi.mock('./OrgSheet.vue', () => ({ default: () => null }))

let app: App
const pinia = createPinia()
beforeEach(() => setActivePinia(pinia))
afterEach(() => app.unmount())

/** A form with one field. */
function open(field: Component, props: Record<string, unknown>, orgId = '', displayText = '') {
  const form = reactive({ orgId, displayText })
  app = createApp(() =>
    h(field, {
      ...props,
      modelValue: form.orgId,
      displayText: form.displayText,
      'onUpdate:modelValue': (id: string) => (form.orgId = id),
      'onUpdate:displayText': (text: string) => (form.displayText = text),
    }),
  )
  const host = document.createElement('div')
  app.use(pinia).mount(host)
  const shown = () =>
    host.querySelector('input')?.value ?? host.querySelector('.choice-row__value')?.textContent
  return { form, shown }
}

const current = { orgId: '92', orgShortName: '昆山营业部' }

test.each([
  ['takes the organisation that the user stands in', {}, current, '', ['92', '昆山营业部', '昆山营业部']],
  ['names it somehow when it has no name', {}, { orgId: '92' }, '', ['92', '', '已选择组织']],
  ['stays empty outside of any', {}, undefined, '', ['', '', '请选择组织']],
  ['keeps what the form has', {}, current, '95', ['95', '', '已选择组织']],
  ['stays empty when asked to', { useStoreCurrentOrgDefault: false }, current, '', ['', '', '请选择组织']],
  ['changes nothing while it is disabled', { disabled: true }, current, '', ['', '', '请选择组织']],
])('the row of a form %s', async (_name, props, currentOrg, orgId, expected) => {
  useUserStore().userInfoModel = { currentOrg }
  const { form, shown } = open(OrgRow, props, orgId)
  await nextTick()
  expect([form.orgId, form.displayText, shown()]).toEqual(expected)
})

test('a filter that is reset forgets the name with the id', async () => {
  const { form, shown } = open(OrgField, {}, '92', '昆山营业部')
  expect(shown()).toBe('昆山营业部')
  form.orgId = ''
  await nextTick()
  await nextTick()
  expect([form.displayText, shown()]).toEqual(['', ''])
})
