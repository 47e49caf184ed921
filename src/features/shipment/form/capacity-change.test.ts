/*
 * Runs a form through two changes of capacity type, there and back, and looks at the parameters
 * that would be submitted rather than at the form. Each row names the starting type, what is
 * entered under it and what must be sent instead.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { CapacityType } from '@/api/shipment/shipment-types'
import { fakePlatform } from '@/api/fake-platform'
import { applyPatch } from '@/utils/records'
import { usePublishInit } from '../start/usePublishInit'
import { buildPublishSubmitParams } from '../submit/payload'
import { sampleForm } from '../submit/sample-form'
import type { FormPatch } from './new-form'
import { useShipmentForm } from './useShipmentForm'

vi.mock('@/kit/network')
// Only `onShow` is replaced, as no page is ever shown here; the rest of the module stays real.
vi.mock('@/kit/pages', async original => ({ ...(await original<object>()), onShow() {} }))
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: {}, userModel: {} }) }))

fakePlatform()
beforeEach(() => {
  setActivePinia(createPinia())
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

// prettier-ignore
test.each<[CapacityType, FormPatch, object]>([
  [
    '10',
    { assignSupplierList: [{ driverId: '1', driverName: '王建国' }], identifyCode: 'C', identifyCodeName: '熟车', settlementInfo: { enquiryRange: '20' } },
    { assignSupplierList: [], identifyCode: '', identifyCodeName: '', settlementInfo: { enquiryRange: '10' } },
  ],
  ['20', { settlementInfo: { quoteEtime: '270305 143000', settMethod: '20' } }, { settlementInfo: { quoteEtime: '', settMethod: '10' } }],
])('what was entered for capacity %s (%j) goes out neither for the other nor after coming back', async (type, entered, sent) => {
  const shipment = useShipmentForm(sampleForm({ publishMainBodyType: type }), ref([]))
  const { changeCapacityType } = usePublishInit(shipment, 'normal')
  applyPatch(shipment.form, entered)
  // For type 10 the steps are 20, then 10. The second one catches terms that were merely hidden
  // and come back with their type.
  for (const next of [type === '10' ? '20' : '10', type] as const) {
    await changeCapacityType(next)
    // The same expectation holds after both steps, so a driver entered under 10 must be missing
    // under 20 and under 10 again.
    expect(buildPublishSubmitParams(shipment.form, { pageOperateType: '20', sender: {} })).toMatchObject(sent)
  }
})
