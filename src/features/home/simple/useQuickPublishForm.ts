/*
 * Sets up the simple home's form with its context, its theme and its first content. The context
 * adapts forms to the quick template and turns wishes for an invoice or offline payment into a
 * question that leads elsewhere. An errand from another page loads its goods into the form;
 * without one, a tap made before the form was there is carried out.
 */
import { onScopeDispose, watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { latest } from '@/async/latest'
import { QUICK } from '@/configs/publish-templates'
import { loadGoodsRepeatDetail } from '@/features/goods/repost/load-again'
import { providePublishPageContext } from '@/features/shipment/context/context'
import { toQuickPublishForm } from '@/features/shipment/form/quick-form'
import { useHomeErrand } from '@/features/shipment/navigation/home-errand'
import { useThemeColorStore } from '@/features/shipment/templates/theme-color'
import { onShow, topPage, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { reasonOf } from '@/utils/failure'
import { followEarlyTap } from '../early-tap'
import { openVersionSheet } from '../version/sheet'
import { openEnterpriseCreation, shipperKind } from './shipper'

const NEEDS_ENTERPRISE = {
  invoice: '如需开具运输专票，请先完成企业认证并切换至专业版',
  'offline-payment': '创建企业，认证专业版/中小货主-企业版即可线下支付',
}

/**
 * Goes by the shipper's kind at the time of the call, so a form adapted after an upgrade follows
 * the new company.
 */
export const toQuickForm = (form: PublishFormData) => toQuickPublishForm(form, shipperKind())

const isWanted = (msg: string, confirmButtonText: string) =>
  useGlobalMessageStore().isConfirmed({ title: '提示', msg, confirmButtonText, cancelButtonText: '取消' })

/** The home stays alive below the other tabs and their pages, which keep their own colours. */
function useQuickTheme() {
  const theme = useThemeColorStore()
  const page = usePage()
  // Takes off only its own theme: if another template has put on its colours meanwhile, they stay.
  const takeOff = () => theme.publishV2TmplType === QUICK && theme.deactivatePublishV2Theme()
  onShow(() => theme.activatePublishV2Theme(QUICK))
  // Reads as "keep it if": this page is on top, or the top page belongs to the simple scene. In
  // any other case the theme comes off, and `onShow` puts it back on return.
  watch(topPage, top => top === page || top?.query.publishScene === 'simple' || takeOff())
  onScopeDispose(takeOff)
}

/** The simple home's form: the draft, or the goods source that another page has sent here. */
export function useQuickPublishForm(beforeAddressInteraction: () => Promise<boolean>) {
  const context = providePublishPageContext({
    entryType: 'draft',
    scene: 'simple',
    adapt: toQuickForm,
    // Only the places wait for the callback's answer; other parts may be edited at once.
    mayEdit: part => part !== 'places' || beforeAddressInteraction(),
    simple: {
      shipperKind() {
        const kind = shipperKind()
        // The context is told `undefined` for a company whose kind isn't known.
        return kind === 'unknown' ? undefined : kind
      },
      requestCreateProfessional: async reason =>
        (await isWanted(NEEDS_ENTERPRISE[reason], '去创建')) && openEnterpriseCreation(),
      requestSwitchProfessional: async () =>
        (await isWanted('开专票请切换至专业版', '去切换')) && openVersionSheet(),
    },
  })
  useQuickTheme()

  const restoring = latest(
    async (goodsId: string, type: 'repost' | 'submit') => {
      // A failure becomes a result with a notice and no form. So the step below still runs: it
      // shows the reason and starts anew with an empty hand.
      const again = await loadGoodsRepeatDetail(goodsId, type).catch((failure: unknown) => ({
        form: undefined,
        notice: reasonOf(failure, '加载货源失败'),
      }))
      // The type travels with the result, since the callback below sees nothing else of the call.
      return { ...again, type }
    },
    ({ form, notice, type }) => {
      if (notice) toast.show(notice)
      void context.startAnew(form, type)
    },
  )
  const hasErrand = useHomeErrand('simple', ({ goodsId, type }) => restoring.run(goodsId, type))
  // An errand goes before an early tap. The call is made even so, because it also clears the kept
  // tap, which would otherwise wait for a later form.
  followEarlyTap(context, { isWanted: !hasErrand })

  return { context, isRestoring: restoring.isRunning }
}
