import { computed, inject, provide, type InjectionKey, type Ref } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import type { Side } from '@/features/places/address/address'
import { navigateTo } from '@/kit/pages'
import { buildUrlWithQuery } from '@/utils/page-stack'
import { usePublishDefaultConfig } from '../defaults/usePublishDefaultConfig'
import { usePublishAutosave } from '../draft/usePublishAutosave'
import type { EntryType } from '../form/entry'
import { createTraceGoodsId } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { withPublishScene, type PublishScene } from '../publish-scene'
import { isSmallMediumShipperStatus } from '../start/invoice'
import { usePublishInit } from '../start/usePublishInit'
import type { FieldKey } from '../templates/fields'
import { trackPublishFieldClick } from '../tracking/events'
import { createFieldGuide } from './field-guide'

/** What the page that holds a form knows about it. */
export interface PublishHost {
  /** What the form begins with. */
  form: PublishFormData
  entryType: EntryType
  scene: PublishScene
  /** Undefined while it loads. */
  templateConfig: Readonly<Ref<TemplateConfigEntry[] | undefined>>
}

function createContext({ form: first, entryType, scene, templateConfig }: PublishHost) {
  const shipment = useShipmentForm(first, templateConfig)
  const init = usePublishInit(shipment, entryType)
  const status = useLatestStatusStore()
  usePublishAutosave(shipment)

  // What follows from the form has one owner each. It lives here, where sections and rules both find it.
  const defaults = usePublishDefaultConfig(shipment, () => init.origin.value === 'normal')

  return {
    ...shipment,
    ...init,
    ...createFieldGuide(),
    defaults,

    entryType,
    scene,
    /** Of this visit, for the analysts; the form has its own. */
    userTraceId: createTraceGoodsId(),
    /** Whether there is a choice of invoice. */
    showBusinessType: computed(() => !isSmallMediumShipperStatus(status.queryLatestStatusModel)),
    isAddressDisabled: computed(() => Boolean(shipment.form.isFromCarrierOrder)),
    /** Opens a page that edits the draft. What it saves is in the form when the user returns. */
    openPage: (path: string, query?: Record<string, unknown>) =>
      navigateTo(withPublishScene(buildUrlWithQuery(path, query), scene)),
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
  if (!context) throw new Error('usePublishPageContext 须在 publish-v2 页面或 PublishPageProvider 下使用')
  return context
}
