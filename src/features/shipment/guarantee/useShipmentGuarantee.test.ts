/*
 * Runs the guarantee of a shipment against a fake platform and checks what ends up in the form's
 * insuranceEntity. openBought sets the platform's answers, opens a form that already has a
 * guarantee and waits for the first offer. The tests then change the form or the answers, and let
 * the fake clock run so that watchers and requests finish before they look.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, ref, type EffectScope } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { INSURER_A_PRODUCT_ID as productId } from '@/features/guarantee/codes'
import { NOT_BOUGHT } from '@/features/guarantee/entity'
import { useShipmentForm } from '../form/useShipmentForm'
import { sampleForm } from '../submit/sample-form'
import { OFFER_FAILED, useShipmentGuarantee } from './useShipmentGuarantee'

vi.mock('@/kit/network')
vi.mock('@/store/user', () => ({
  useUserStore: () => ({ companyModel: { companyId: '1', companyName: '云栈' } }),
}))

const { answer } = fakePlatform()
const settled = () => vi.advanceTimersByTimeAsync(300)
const CHECK = '/checkRegistration'
const valueConfigList = [{ coverageLevel: 1, minInsuredAmount: 1, singleLimit: 10 }]

/**
 * Answers that allow a purchase at a premium of 7. A test replaces single paths through the
 * changes, and may call it again midway to alter what later requests get.
 */
const platform = (changes = {}) =>
  answer({
    [CHECK]: { model: [{ status: '1', availableProducts: [{ productId }] }] },
    '/getRegistrationConfig': { model: [{ productId, insuranceTypeCode: '1', valueConfigList }] },
    '/decision': { model: [{ estimatePremium: 7 }] },
    ...changes,
  })

let scope: EffectScope
beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
  // A failed offer is logged, which one of the tests brings about on purpose.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Holds the watchers made outside a component, so that stopping it ends them after each test.
  scope = effectScope()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

async function openBought(changes = {}) {
  // Must come before the form is opened, because the first question is asked at once.
  platform(changes)
  const first = sampleForm({
    shippingInfo: { sendAddrProvince: '31', receiveAddrProvince: '32' },
    goodsItemInfo: { goodsType: '1', goodsNameId: '2' },
    insuranceEntity: { buyGuarantee: '1', unitValue: '5000', agreed: true },
  })
  const opened = scope.run(() => {
    const shipment = useShipmentForm(first, ref([]))
    return { form: shipment.form, ...useShipmentGuarantee(shipment) }
  })!
  await settled()
  return opened
}

test('a purchase outlives a gap in the mileage and a spell without invoice, but not a refusal', async () => {
  const { form } = await openBought()
  const bought = { unitValue: '5000', anticipateServiceCharge: '7', agreed: true }
  form.shippingInfo.transportMileage = ''
  await settled()
  form.shippingInfo.transportMileage = '62000'
  await settled()
  expect(form.insuranceEntity).toMatchObject(bought)

  // Without an invoice the guarantee is ruled out and written as not bought, but the wishes stay
  // in memory. Going back to 20 therefore restores the value of 5000 and its premium.
  form.settlementInfo.invoiceType = 10
  await settled()
  expect(form.insuranceEntity).toEqual(NOT_BOUGHT)
  form.settlementInfo.invoiceType = 20
  await settled()
  expect(form.insuranceEntity).toMatchObject(bought)

  // The new answer alone changes nothing. Another main body makes a new question, and the refusal
  // to it clears the wishes for good.
  platform({ [CHECK]: { model: [{ status: '0' }] } })
  form.settlementInfo.networkMainBodyId = '8'
  await settled()
  expect(form.insuranceEntity).toEqual(NOT_BOUGHT)
})

test('a guarantee that is switched off says so, and keeps nothing of its product', async () => {
  const { form, toggle } = await openBought()
  toggle(false)
  await settled()
  expect(form.insuranceEntity?.buyGuarantee).toBe('0')
  // Holds because the entity is emptied before NOT_BOUGHT is written; a mere merge would leave the
  // product's id.
  expect(form.insuranceEntity).not.toHaveProperty('productId')
})

test('a premium goes with its value, at once', async () => {
  const { entity, wish } = await openBought()
  // No waiting here: the premium of 7 belonged to 5000, so it must be 0 before the one for 6000
  // arrives.
  wish({ unitValue: '6000' })
  expect(entity.value).toMatchObject({ unitValue: '6000', anticipateServiceCharge: '0' })
})

test('a guarantee that a form came with is neither dropped nor sent while the offer is unknown', async () => {
  const { form, findComplaint } = await openBought({ [CHECK]: { succeed: false } })
  expect(await findComplaint()).toBe(OFFER_FAILED)
  expect(form.insuranceEntity?.unitValue).toBe('5000')
  platform()
  // Not awaited yet, since the retry needs the fake clock to move on.
  const secondTry = findComplaint()
  await settled()
  expect(await secondTry).toBeUndefined()
})
