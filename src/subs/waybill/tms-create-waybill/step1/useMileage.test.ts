/*
 * Drives useMileage on a reactive form while a fake platform answers the requests for distances
 * and lines. The tests follow one path: open a form, change its stops through setStops, wait until
 * the survey has settled, and compare the line's id and the mileage.
 */
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { newTmsForm, type TmsWaybillForm } from '@/features/waybills/tms/form/form'
import { newStop } from '@/features/waybills/tms/form/stops'
import { useMileage } from './useMileage'

vi.mock('@/kit/network')

const { answer } = fakePlatform()

/**
 * The stops differ only in longitude, which is enough to make them different places.
 */
const stopAt = (longitude: string, side: 'load' | 'unload' = 'unload') =>
  newStop(side, { detail: longitude, longitude, latitude: '31.5' })
const LEG = { 'get-dis-and-time': { model: { transportMileage: 1500 } } }
const LINE = { 'get-line-by-address': { model: { lineId: '7', lineShortName: '港区线', lineMileage: 9000 } } }

async function open(given: Partial<TmsWaybillForm> = {}) {
  const form = reactive(newTmsForm({ stops: [stopAt('120', 'load'), stopAt('121')], ...given }))
  const mileage = useMileage(form)
  await mileage.settled()
  return { form, ...mileage, state: async () => (await mileage.settled(), [form.line?.id, form.lineMileage]) }
}

test('two stops take the line between them, more the sum of their legs', async () => {
  answer({ ...LEG, ...LINE })
  const { form, setStops, state } = await open()
  // The 9 is the line's 9000 metres in kilometres; it wins over the measured 1500.
  expect(await state()).toEqual(['7', '9'])
  const [first, last] = form.stops
  // Neither another contact nor a blank stop changes the way, so line and mileage stay.
  setStops([{ ...first, contact: '周立群' }, newStop('unload'), last])
  expect(await state()).toEqual(['7', '9'])
  // Three located stops get no line. Their two legs of 1500 metres each add up to 3000, shown as
  // 3.
  setStops([first, stopAt('120.5'), last])
  expect(await state()).toEqual([undefined, '3'])
})

test('with a leg that cannot be measured there is no mileage', async () => {
  answer(LEG)
  const { form, setStops, state } = await open()
  // The answer changes only after the first leg was measured, so that leg is known and just the
  // new one fails. The sum must then stay empty instead of showing the 1.5 km of the first.
  answer({ 'get-dis-and-time': { succeed: false } })
  setStops([...form.stops, stopAt('122')])
  expect([...(await state()), form.transportMileage]).toEqual([undefined, '', undefined])
})

test('what is typed while the line is looked for stays', async () => {
  answer({ ...LEG, ...LINE })
  const { form, setStops, state } = await open()
  // This clears the mileage and starts the search; the 88 is typed before the answer comes, and so
  // neither the line nor its 9 km is taken.
  setStops([form.stops[0], stopAt('122')])
  form.lineMileage = '88'
  expect(await state()).toEqual([undefined, '88'])
})

// For an order, the measured 1500 metres never fill the mileage: without a line it stays empty.
test.each([
  ['that leads where it goes', LINE, ['7', '9']],
  ['or no mileage', {}, [undefined, '']],
])('an order takes the mileage of the common line %s', async (_, found, expected) => {
  answer({ ...LEG, ...found })
  const order = { goodsId: '1', unitName: '吨', remainQuantity: 1 }
  const { state } = await open({ origin: { scene: 'carrier', order } })
  expect(await state()).toEqual(expected)
})
