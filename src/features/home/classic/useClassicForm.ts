/*
 * Sets up the state behind the classic home's form and the ways into it: the draft, an order to be
 * shipped, an errand from elsewhere and a tap made early. They share one publish context, which
 * the edit guard protects and the next step reads. Loading an order and taking the next step are
 * commands whose running flags tell the question about an unfinished shipment when to hold back.
 * Account data is refreshed apart from this, whenever the page shows.
 */
import { watch } from 'vue'
import { CertificationStatus } from '@/configs/business-enums'
import { BULK } from '@/configs/publish-templates'
import { loadCarryType } from '@/features/account/carry-type'
import { useLatestStatusStore } from '@/features/account/company-status/latest-status'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import { guardWallet } from '@/features/account/guards'
import { takeCarrierOrderEntry } from '@/features/goods/repost/order-form'
import { useServiceStore } from '@/features/platform/service-store'
import { useGoodsOpening } from '@/features/shipment/carrier-order/useGoodsOpening'
import { providePublishPageContext, type PublishPageContext } from '@/features/shipment/context/context'
import { toClassicForm } from '@/features/shipment/form/classic-form'
import type { CarrierOrderScene } from '@/features/shipment/form/entry'
import { useHomeErrand } from '@/features/shipment/navigation/home-errand'
import { useCommand } from '@/hooks/command/useCommand'
import { onShow } from '@/kit/pages'
import { loadRights } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { reasonOf } from '@/utils/failure'
import { globalTracker } from '@/utils/track'
import { followEarlyTap } from '../early-tap'
import { ensureShipper } from '../entries'
import { dropEmptyDraft, useResumeQuestion } from '../resume'
import { useNextStep } from './useNextStep'

/** The classic home's form. It begins as the draft, outlives each publish, and follows what the full form makes of it. */
export function useClassicForm() {
  // Comes before the context, which begins as the draft. The answer also decides below whether an
  // early tap still counts.
  const hasDraft = dropEmptyDraft()
  const context = providePublishPageContext({
    entryType: 'draft',
    scene: 'classic',
    adapt: toClassicForm,
    mayEdit: useEditGuard(),
  })
  const order = useCarrierOrderEntry(context)
  const next = useNextStep(context)
  // A function, so that whoever calls it reads both flags as they are at that moment.
  const isBusy = () => order.isRunning.value || next.isRunning.value
  const resume = useResumeQuestion(context, { hasDraft, isBusy })
  // Fires at both turns of the flag, when the next step begins and when it ends.
  watch(next.isRunning, resume.settle)
  const hasErrand = useHomeErrand('professional', ({ type }) =>
    type === 'draft' ? resume.settle() : order.run(type),
  )
  // With a draft or an errand at hand, the form already has something to show, and the early tap
  // isn't wanted.
  followEarlyTap(context, { next: next.run, isWanted: !hasDraft && !hasErrand })

  void useServiceStore().requestPlatformAPI()
  onShow(refreshAccount)
  return { form: context.form, next }
}

function useEditGuard() {
  // The command's `run` isn't used for its result, so `isAllowed` carries the answer out of it. It
  // is set on the last line, and whatever ends the run earlier leaves it false.
  const status = useLatestStatusStore()
  let isAllowed = false
  const guard = useCommand({
    async run(step, part: 'places' | 'goods') {
      await ensureShipper(step)
      // The status is fresh, so an approved licence costs no request.
      const isApproved = status.queryLatestStatusModel?.businessLicenseStatus === CertificationStatus.SUCCESS
      // Changing the goods needs no licence; only the places do.
      if (part === 'places' && !isApproved) await step.ask(ensureBusinessLicenseApproved())
      isAllowed = true
    },
  })

  return async (part: 'places' | 'goods') => {
    // A second request during a check is refused at once. Were it let through, it would reset the
    // flag that the first is waiting for.
    if (guard.isRunning.value) return false
    isAllowed = false
    await guard.run(part)
    return isAllowed
  }
}

/** Fills the form with the rest of an order, and leads on to its goods. */
function useCarrierOrderEntry(context: PublishPageContext) {
  const openGoodsSoon = useGoodsOpening(context)
  return useCommand({
    failureText: '获取货源详情失败',
    async run(step, type: CarrierOrderScene) {
      const loadForm = await step.ask(takeCarrierOrderEntry(type, BULK, false))
      // The order is loaded before `startAnew` is called, but the restart itself isn't awaited:
      // the opening of the goods is requested without waiting for it to finish.
      void context.startAnew(await step.wait(loadForm(), { busy: '加载中...' }), type)
      openGoodsSoon()
    },
  })
}

/**
 * The requests don't wait for one another. Failures to load the rights, the wallet or the carry
 * type are caught one by one, so one of them doesn't keep the rest from loading.
 */
function refreshAccount() {
  const user = useUserStore()
  loadRights().catch(reportShowError)
  void guardWallet(() => user.loadWalletInfo().catch(reportShowError))
  loadCarryType(user.companyModel?.companyId ?? '').catch(reportShowError)
  globalTracker.track('cg_release_enter')
}

/**
 * Failures end here in the log and the tracking, without a message to the user, who can go on with
 * the form.
 */
function reportShowError(error: unknown) {
  console.error('[classic home]', error)
  globalTracker.track('cg_home_page_show_error', { error_info: reasonOf(error, 'handlePageShow 失败') })
}
