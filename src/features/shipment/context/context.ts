import { computed, inject, provide, type InjectionKey, ref, type Ref } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import type { Side } from '@/features/places/address/address'
import type { PageLink } from '@/hooks/page-link'
import { useAgreement } from '../agreement/useAgreement'
import { usePublishDefaultConfig } from '../defaults/usePublishDefaultConfig'
import { useDispatch } from '../dispatch/useDispatch'
import { getShipmentDraft } from '../draft/shipment-draft'
import { usePublishAutosave } from '../draft/usePublishAutosave'
import type { EntryType } from '../form/entry'
import { createDefaultPublishForm, createTraceGoodsId } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { useShipmentGuarantee } from '../guarantee/useShipmentGuarantee'
import { useInvoice } from '../invoice/useInvoice'
import { usePaymentMethod } from '../invoice/usePaymentMethod'
import type { PublishScene, SceneQuery } from '../pages'
import { usePrice } from '../price/usePrice'
import { inScene, SCENES } from '../publish-scene'
import { useRateAlert } from '../route/useRateAlert'
import { useRouteLoader } from '../route/useRouteLoader'
import type { SimpleHost } from '../simple-host'
import { isSmallMediumShipperStatus } from '../start/invoice'
import { usePublishInit } from '../start/usePublishInit'
import type { FieldKey } from '../templates/fields'
import { trackPublishFieldClick } from '../tracking/events'
import { useGoodsValidLimit } from '../validity/valid-limit'
import { createFieldGuide } from './field-guide'

/** What the page that holds a form knows about it. */
export interface PublishHost {
  /** What the form begins with. Without it, the entry "draft" takes the stored one, and all others a blank one. */
  form?: PublishFormData
  entryType: EntryType
  scene: PublishScene
  /** Adapts the form to this host, at the start and whenever its content is replaced. */
  adapt?: (form: PublishFormData) => PublishFormData
  simple?: SimpleHost
  /** Asked before a page for places or goods opens. When it says false, the user has been told why. */
  mayEdit?: (part: 'places' | 'goods') => boolean | Promise<boolean>
  /** Undefined while it loads; missing for a form without preferences. */
  templateConfig?: Readonly<Ref<TemplateConfigEntry[] | undefined>>
}

function createContext(host: PublishHost) {
  const { entryType, scene, simple, adapt = form => form, templateConfig = ref([]) } = host
  const followsDraft = entryType === 'draft'
  const draft = followsDraft ? getShipmentDraft() : null
  // The simple home doesn't show whether it holds saved goods, so after a start it never goes on with them.
  const first = host.form ?? (simple && draft?.goodsId ? null : draft)
  const shipment = useShipmentForm(adapt(first ?? createDefaultPublishForm()), templateConfig)
  const init = usePublishInit(shipment, followsDraft && !first ? 'normal' : entryType)

  /** The form begins again: blank, or with what has come from elsewhere. */
  const startAnew = (next?: PublishFormData | null, from: EntryType = 'draft') =>
    init.beginWith(adapt(next ?? createDefaultPublishForm()), next ? from : 'normal')
  const autosave = usePublishAutosave(shipment, followsDraft ? startAnew : undefined)
  const status = useLatestStatusStore()
  const isSmallShipper = computed(() => isSmallMediumShipperStatus(status.queryLatestStatusModel))

  // Each field that follows from others is written by one of these, for sections and rules alike.
  const defaults = usePublishDefaultConfig(shipment, () => init.origin.value === 'normal')
  const route = useRouteLoader(shipment, init.initCompleted)
  useRateAlert(shipment)
  const invoice = useInvoice(shipment, route)
  const price = usePrice(shipment)
  const payment = usePaymentMethod(shipment, isSmallShipper, simple)

  const pages = SCENES[scene]
  /** Opens a page that edits the draft. What it saves is in the form when the user returns. */
  const openPage = <Query extends SceneQuery>(page: PageLink<Query>, query: NoInfer<Query>) =>
    page.open({ ...query, ...inScene(scene) })

  return {
    ...shipment,
    ...init,
    ...autosave,
    startAnew,
    ...createFieldGuide(),
    defaults,
    route,
    invoice,
    price,
    payment,
    guarantee: useShipmentGuarantee(shipment),
    agreement: useAgreement(shipment.form, init.initCompleted),
    dispatch: useDispatch(shipment, invoice.switchedByUser, () => openPage(pages.vehicle, {})),
    validLimitDays: useGoodsValidLimit(),

    entryType,
    scene,
    /** The scene's pages for a place, the address book, the goods and the vehicles. */
    pages,
    simple,
    async ifAllowed(part: 'places' | 'goods', open: () => unknown) {
      if (await (host.mayEdit?.(part) ?? true)) await open()
    },
    /** Of this visit, for the analysts; the form has its own. */
    userTraceId: createTraceGoodsId(),
    /** Whether there is a choice of invoice. */
    showBusinessType: computed(() => !isSmallShipper.value),
    openPage,
    trackField: (key: FieldKey, side?: Side) => trackPublishFieldClick(shipment.form.tmplType, key, side),
  }
}

/** All that a section knows of the world: one form, wherever that stands. */
export type PublishPageContext = ReturnType<typeof createContext>

const contextKey: InjectionKey<PublishPageContext> = Symbol('publishPageContext')

export function providePublishPageContext(host: PublishHost) {
  const context = createContext(host)
  provide(contextKey, context)
  return context
}

export function usePublishPageContext() {
  const context = inject(contextKey, undefined)
  // That provider is whatever calls `providePublishPageContext`.
  if (!context) throw new Error('usePublishPageContext 须在 publish-v2 页面或 PublishPageProvider 下使用')
  return context
}
