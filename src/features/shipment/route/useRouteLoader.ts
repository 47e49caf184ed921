import { onScopeDispose, readonly, ref, shallowRef, watch, type Ref } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { lastAnswer } from '@/async/last-answer'
import { until } from '@/async/until'
import { InvoiceType } from '@/configs/trade-codes'
import {
  fetchNetworkMainBodies,
  rememberedMainBody,
  type MainBody,
} from '@/features/pricing/main-bodies/lookup'
import { getFreightDifferRate } from '@/features/pricing/margin/freight-margins'
import { toast } from '@/kit/toast'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isClassic, needsMainBody } from '../model/kinds'
import { findOwnMainBody, NO_INVOICE, NO_MAIN_BODY, pickMainBody, rateQuery, withMainBody } from './main-body'
import { checkAddressCoordinates, fetchTransportMileage, hasCompleteRoute, mileageQuery } from './route'

/** "idle" until both places have their coordinates. With "rateError" all but the main body's rate is known. */
export type RouteStatus = 'idle' | 'loading' | 'success' | 'error' | 'rateError'

/** Waits for an answer, and ends the load that asked if a newer one has begun meanwhile. */
type Wait = <Answer>(answer: Promise<Answer>) => Promise<Answer>

const placesOf = ({ shippingInfo: info }: PublishFormData) =>
  JSON.stringify([
    [info.sendAddrProvince, info.sendAddrDetail, info.sendLnt, info.sendLat],
    [info.receiveAddrProvince, info.receiveAddrDetail, info.receiveLnt, info.receiveLat],
  ])

/**
 * Route → mileage → network main body → tax rate: the only one that writes these into a form. Every change runs the
 * whole chain, whose links ask only what they haven't just been told. A failure takes nothing away from the form.
 */
export function useRouteLoader({ form, reset }: ShipmentForm, isReady: Readonly<Ref<boolean>>) {
  const status = ref<RouteStatus>('idle')
  const mainBodies = shallowRef<MainBody[]>()
  const askMileage = lastAnswer(fetchTransportMileage)
  const askMainBodies = lastAnswer(fetchNetworkMainBodies)
  const askRate = lastAnswer(getFreightDifferRate)

  /** The places that the form came with, until the user changes them. */
  let storedPlaces = ''
  const isAsStored = () => placesOf(form) === storedPlaces
  /** What the form's mileage was measured for. */
  let measured = ''

  /** Without coordinates, a stored form's own mileage is all there is. */
  async function mileageOf(shipment: PublishFormData) {
    if (checkAddressCoordinates(shipment.shippingInfo).ok) return askMileage(mileageQuery(shipment))
    const stored = Math.round(Number(shipment.shippingInfo.transportMileage))
    return isAsStored() && stored > 0 ? String(stored) : '0'
  }

  function mainBodiesFor(transportMileage: string) {
    const { sendAddrProvince, receiveAddrProvince } = form.shippingInfo
    return askMainBodies({ sendAddrProvince, receiveAddrProvince, transportMileage })
  }

  function clearMainBody() {
    rememberedMainBody.clear()
    reset({ settlementInfo: NO_MAIN_BODY })
  }

  function dropMainBody() {
    if (form.settlementInfo.networkMainBodyId) clearMainBody()
  }

  function askForAnother() {
    toast.show('装卸货地址已变更，请重新选择网货主体')
    dropMainBody()
  }

  async function loadMileage(wait: Wait) {
    const query = JSON.stringify(mileageQuery(form))
    // The stored places keep their mileage until there is a new one: the user may leave before that.
    if (query !== measured && !isAsStored() && checkAddressCoordinates(form.shippingInfo).ok) {
      reset({ shippingInfo: { transportMileage: '' } })
    }
    reset({ shippingInfo: { transportMileage: await wait(mileageOf(form)) } })
    measured = query
  }

  async function loadMainBody(wait: Wait) {
    const lookup = await wait(mainBodiesFor(form.shippingInfo.transportMileage))
    mainBodies.value = lookup.list
    const isLost = form.settlementInfo.networkMainBodyId && !isAsStored() && !findOwnMainBody(form, lookup)
    // The classic forms don't replace the body or give up the invoice without asking.
    if (isLost && isClassic(form)) return askForAnother()
    if (!lookup.list.length) {
      toast.show('没有匹配您业务的网货主体，已改为不开票')
      rememberedMainBody.clear()
      return reset({ settlementInfo: NO_INVOICE })
    }
    const body = await wait(pickMainBody(form, lookup, isAsStored()))
    if (body) return reset({ settlementInfo: withMainBody(form, body) })
    if (isLost) return askForAnother()
    dropMainBody()
  }

  async function loadRate(wait: Wait) {
    try {
      reset({ settlementInfo: { taxRate: await wait(askRate(rateQuery(form))) } })
    } catch (error) {
      // If the rate can't be loaded, the one that the form has for this body still counts.
      if (!form.settlementInfo.taxRate) throw error
    }
  }

  async function loadChain(wait: Wait) {
    await loadMileage(wait)
    if (!needsMainBody(form)) return
    if (!hasCompleteRoute(form.shippingInfo)) return dropMainBody()
    if (!Number(form.shippingInfo.transportMileage)) return
    await loadMainBody(wait)
    if (form.settlementInfo.networkMainBodyId) await loadRate(wait)
  }

  let newest = 0
  onScopeDispose(() => {
    newest++
    // A form that was sent may still wait for the route. Its user is told, though they have left.
    if (status.value === 'loading') status.value = 'error'
  })

  async function load() {
    const mine = ++newest
    const hasCoordinates = checkAddressCoordinates(form.shippingInfo).ok
    status.value = hasCoordinates ? 'loading' : 'idle'
    mainBodies.value = undefined
    const outcome = await loadChain(async answer => {
      const value = await answer
      if (mine !== newest) throw new Error('Overtaken')
      return value
    }).then(
      (): RouteStatus => (hasCoordinates ? 'success' : 'idle'),
      (error): RouteStatus => {
        if (mine === newest) console.error('[route]', error)
        return mainBodies.value ? 'rateError' : 'error'
      },
    )
    if (mine === newest) status.value = outcome
  }

  watch(
    () => form.traceGoodsId,
    () => (storedPlaces = placesOf(form)),
    { immediate: true },
  )
  watch(
    [
      isReady,
      () => form.traceGoodsId,
      () => placesOf(form),
      () => form.publishMainBodyType,
      () => form.settlementInfo.invoiceType,
      () => needsMainBody(form) && form.goodsItemInfo.goodsType,
    ],
    () => {
      if (!isAsStored()) storedPlaces = ''
      // The start decides on the invoice, which the mileage depends on.
      if (isReady.value) void load()
    },
    { immediate: true },
  )

  return {
    status: readonly(status),
    retry: async () => void (status.value === 'loading' || (await load())),
    /** Of this route. A load that has failed is tried again, and one that runs is waited for. */
    async loadMainBodies() {
      if (status.value === 'error') void load()
      await until(() => mainBodies.value || status.value !== 'loading')
      if (!mainBodies.value && status.value === 'error') throw new Error('The main bodies did not come')
      return mainBodies.value ?? []
    },
    /** The user's own choice, whose contract has been checked. */
    async chooseMainBody(body: MainBody) {
      rememberedMainBody.write({ mainBodyId: body.mainId })
      reset({ settlementInfo: withMainBody(form, body) })
      await load()
    },
    clearMainBody,
    /** What the route would have with a special invoice. Nothing is written. */
    preview: {
      mileage: () =>
        mileageOf({ ...form, settlementInfo: { ...form.settlementInfo, invoiceType: InvoiceType.SPECIAL } }),
      mainBodies: mainBodiesFor,
    },
  }
}

export type RouteLoader = ReturnType<typeof useRouteLoader>
