import { readonly, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { until } from '@/async/until'
import { within } from '@/async/within'
import { PROFILE_PAGE } from '@/configs/routes'
import type { Step } from '@/hooks/command/step'
import { navigateTo, onShow, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type MessageOptions, type UserCancelled } from '@/store/global-message'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { trackEvent } from '@/utils/track'
import { checkEsignExpiryBeforeShipment } from '../esign-reminder'
import { shipmentGate, type Gate } from './gate'
import { describeGate, mayCertify, NOTICE_EVENTS, takeTodaysReminder } from './notice'

/** In ms. Then the user may ask again. */
const PATIENCE = 10_000

interface GuardOptions {
  pageLabel: MaybeRefOrGetter<string>
  /** What follows when the user turns down a dialog that bars the way. */
  cancelBehavior?: 'navigate-back' | 'close'
}

interface Check {
  isSilent?: boolean
  /** Reminds of an e-sign service that runs out, too. */
  withExpiry?: boolean
  /** If the check fails to load, only this action stops: the page stays open with what was typed. */
  keepsPage?: boolean
  /** The command that asks. It goes on for who has left, unless they are barred. */
  step?: Pick<Step, 'isOnPage' | 'demandUser'>
}

/**
 * Whether the company's e-sign certification lets this page ship. Each check resolves with true when the caller may go
 * on, and never rejects. When the user returns from certifying, the guard checks again by itself.
 */
export function useESignShipmentGuard({ pageLabel, cancelBehavior = 'navigate-back' }: GuardOptions) {
  const page = usePage()
  const message = useGlobalMessageStore()
  const { life } = page
  const isGone = () => page.stage === 'closed' || page.life !== life
  const isFree = () => page.onTop && !message.message
  const canOperate = ref(false)
  const leavesPage = cancelBehavior === 'navigate-back'
  const wayOut = leavesPage ? '返回' : '取消'
  const track = (event: string) => trackEvent(event, { page_label: toValue(pageLabel) })

  /** By the latest check. */
  let gate: Gate | 'unknown' | undefined
  let running: (Check & { result: Promise<boolean> }) | undefined
  let isCertifying = false

  /** What the guard has to say waits for its page and for other dialogs. False when the page has been closed. */
  async function hasTurn() {
    await until(() => isGone() || isFree())
    return !isGone()
  }

  /** Asks again if something else closed the dialog: else the page would stay barred unexplained. */
  async function ask(options: MessageOptions): Promise<boolean> {
    if (!(await hasTurn())) return false
    return message.confirm({ title: '提示', closeOnMask: false, ...options }).then(
      () => true,
      ({ result }: UserCancelled) => result.action === 'dismiss' && !isFree() && ask(options),
    )
  }

  const pass = () => (canOperate.value = true)

  function giveUp() {
    if (leavesPage && !isGone()) void navigateBackOrHome()
    return false
  }

  async function openCertification() {
    isCertifying = true
    await navigateTo(PROFILE_PAGE).catch((error: unknown) => {
      console.error('[e-sign-shipment-guard] 打开认证页面失败', error)
      toast.show('认证入口暂不可用，请稍后重试')
      isCertifying = false
    })
    return isCertifying
  }

  async function explain(gate: Gate) {
    const isReminder = gate.decision === 'remind'
    if (isReminder && !takeTodaysReminder()) return pass()
    const events = NOTICE_EVENTS[gate.decision]
    track(events.shown)
    const notice: MessageOptions = {
      msg: describeGate(gate),
      confirmButtonText: '立即认证',
      cancelButtonText: isReminder ? '暂不认证' : wayOut,
      beforeConfirm() {
        track(events.accepted)
        return mayCertify(gate)
      },
    }
    while (await ask(notice)) if (await openCertification()) return false
    return isReminder ? !isGone() && pass() : giveUp()
  }

  async function run({ isSilent, withExpiry, keepsPage, step }: Check): Promise<boolean> {
    const before = canOperate.value
    canOperate.value = false
    const found = await within(PATIENCE, shipmentGate.take()).catch((error: unknown) => {
      console.error('[e-sign-shipment-guard] 认证校验失败', error)
      return 'unknown' as const
    })
    if (step && !step.isOnPage()) {
      canOperate.value = before
      if (found === 'unknown' || found?.decision === 'restrict') step.demandUser()
      return true
    }

    gate = found
    if (gate === 'unknown') {
      if (isSilent) return false
      const cancelButtonText = keepsPage ? '取消' : wayOut
      if (await ask({ msg: '网络繁忙，请稍后重试', confirmButtonText: '重试', cancelButtonText }))
        return run({ withExpiry, keepsPage, step })
      if (!keepsPage) return giveUp()
      gate = undefined
      canOperate.value = true
      return false
    }

    if (gate?.decision === 'restrict') return !isSilent && explain(gate)
    if (withExpiry && !((await hasTurn()) && (await checkEsignExpiryBeforeShipment()))) {
      // The other reminder stops this one action, not the page.
      canOperate.value = true
      return false
    }
    return gate && !isSilent ? explain(gate) : pass()
  }

  /** One check at a time: callers share its result where that answers them, else they check after it. */
  async function check(wanted: Check): Promise<boolean> {
    if (!running) {
      running = { ...wanted, result: run(wanted).finally(() => (running = undefined)) }
      return running.result
    }
    const { isSilent, withExpiry, result } = running
    const isPassed = await result
    const isAnswered = isSilent === wanted.isSilent && (withExpiry || !wanted.withExpiry || !isPassed)
    return isAnswered ? isPassed : check(wanted)
  }

  async function replay() {
    if (running) {
      const { isSilent, result } = running
      const isPassed = await result
      if (!isSilent || (!isPassed && canOperate.value)) return isPassed
    }
    if (gate === 'unknown') return check({})
    return gate ? explain(gate) : canOperate.value
  }
  let replaying: Promise<boolean> | undefined

  onShow(() => {
    if (!isCertifying) return
    isCertifying = false
    void check({ withExpiry: true })
  })

  return {
    canOperate: readonly(canOperate),
    checkOnPageEnter: () => check({ withExpiry: true }),
    /** Shows none of the guard's own dialogs: `assertFromLatestCheck` does that later. */
    checkSilently: () => check({ isSilent: true, withExpiry: true }),
    assertBeforeSubmit: (step: Check['step']) => check({ keepsPage: true, step }),
    /** Answers without asking the platform again, where it can. */
    assertFromLatestCheck: () => (replaying ??= replay().finally(() => (replaying = undefined))),
  }
}
