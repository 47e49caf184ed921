// A home is a tab, and takes no query: what its form is to begin with waits here until it shows.
import { shallowRef, watch } from 'vue'
import { HOME_PAGE } from '@/configs/routes'
import { switchTab, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { accountKey } from '@/store/account-key'
import type { CarrierOrderScene } from '../form/entry'
import { switchShipmentVersion } from './switch-version'
import type { ShipmentVersion } from './version'

interface Errands {
  simple: { type: 'repost' | 'submit'; goodsId: string }
  /** An order itself is handed over as it is to the publish page. "draft": the full form leads back to what it holds. */
  professional: { type: CarrierOrderScene | 'draft' }
}

const waiting = shallowRef<{ owner: string; version: ShipmentVersion; errand: Errands[ShipmentVersion] }>()

export async function openHomeWith<Version extends ShipmentVersion>(
  version: Version,
  errand: Errands[Version],
) {
  switchShipmentVersion(version)
  waiting.value = { owner: accountKey(), version, errand }
  await switchTab(HOME_PAGE).catch((error: unknown) => {
    console.error('[home]', error)
    waiting.value = undefined
    toast.show('跳转发货页失败，请重试')
  })
}

/** Hands a home each of its errands once, as soon as it shows. Answers whether there was one waiting. */
export function useHomeErrand<Version extends ShipmentVersion>(
  version: Version,
  run: (errand: Errands[Version]) => unknown,
) {
  const page = usePage()
  const mine = () =>
    waiting.value?.owner === accountKey() && waiting.value.version === version
      ? waiting.value.errand
      : undefined
  const wasWaiting = Boolean(mine())

  watch(
    () => page.onTop && mine(),
    errand => {
      if (!errand) return
      waiting.value = undefined
      void run(errand as Errands[Version])
    },
    { immediate: true, flush: 'post' },
  )
  return wasWaiting
}
