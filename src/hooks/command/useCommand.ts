import { getCurrentScope, watch } from 'vue'
import { once, type Once } from '@/async/once'
import { within } from '@/async/within'
import { hideLoading } from '@/kit/feedback'
import { toast } from '@/kit/toast'
import { isUnanswered, tellFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { demand } from '@/store/rights'
import { Stopped } from '@/utils/stopped'
import { tellLateChange, tellLateListing } from '../late-change'
import { watchPresence, type Presence } from './presence'
import { perform, type Command, type Step, type WaitOptions } from './step'

const REFRESHED = '未收到处理结果，已刷新，请核对最新状态'
const UNKNOWN = '未收到处理结果，请核对是否已生效，也可再次提交'
const LEFT_AT_QUESTION = '提交前需要您确认，因已离开，本次未提交'
/** In ms. A refresh holds the user up no longer, and what it brings later still shows. */
const PATIENCE = 5000
/** In ms. By then the platform's lists show a change. */
const LIST_LAG = 1500

export interface CommandOptions {
  /** Loads what the command changes, after a success and after a failure. False, or a rejection: it couldn't. */
  catchUp?: () => unknown
  /** For the command of a sheet. Closing that ends its questions, and each opening is a form of its own. */
  isOpen?: () => boolean
  /** What the user reads of a failure that nobody has explained. */
  failureText?: string
}

/**
 * Runs a command: right, question, send, tell, catch up. It runs once at a time and never rejects. A refusal is told.
 * No answer means "unknown": the user is told to check, and may send it again.
 *
 *   const save = useCommand({
 *     needs: PlaceRights.add,
 *     async run(step, place: Place) {
 *       await step.send(() => addPlace(place))
 *       await leave('保存成功')
 *     },
 *   })
 */
export function useCommand<Args extends unknown[] = []>(
  command: Command<Step, Args> & CommandOptions,
): Once<Args> {
  const owner = getCurrentScope()
  /** What a request without an answer was about, until the page shows what became of it. Once loaded anew, it is another. */
  let unclear: Args | undefined
  if (owner && command.isOpen) watch(command.isOpen, () => (unclear = undefined))

  async function catchUp(here: Presence) {
    if (!here.isPageShown()) return (tellLateChange(), false)
    if (!command.catchUp) return false
    try {
      return ![await within(PATIENCE, Promise.resolve(command.catchUp()))].flat().includes(false)
    } catch (error) {
      console.error('[command]', error)
      return false
    }
  }

  /** Resolves with true, and has told so, when the page shows how things stand. */
  async function clearUp(here: Presence, args: Args) {
    const isClear = await catchUp(here)
    here.stopForOthers()
    unclear = isClear ? undefined : args
    if (isClear) toast.show(REFRESHED, { duration: 3000 })
    return isClear
  }

  function begin(here: Presence, args: Args) {
    let sending = 0
    let hasSent = false
    let mayHaveChanged = false
    /** What has failed in `wait`, which was no submission, or in a `send` within another. */
    let settled: unknown

    async function wait<Result>(work: Result | Promise<Result>, { busy }: WaitOptions = {}) {
      const running = here.masked(busy, Promise.resolve(work)).catch((failure: unknown) => {
        throw (settled = failure)
      })
      const result = await (sending ? running : Promise.race([running, here.gone]))
      here.stopForOthers()
      if (!sending && !here.isOnPage()) throw new Stopped()
      return result as Result
    }

    async function ask<Answer>(asked: Answer | false | undefined | Promise<Answer | false | undefined>) {
      const answer = await wait(asked)
      if (answer === undefined || answer === false) throw new Stopped()
      return answer as Answer
    }

    function demandUser() {
      if (here.isOnPage()) return
      if (sending) toast.show(LEFT_AT_QUESTION, { duration: 3000 })
      throw new Stopped()
    }

    async function settle(failure: unknown): Promise<never> {
      here.stopForOthers()
      if (failure instanceof Stopped || failure === settled) throw failure
      if (!isUnanswered(failure)) {
        void catchUp(here)
        throw (settled = failure)
      }
      mayHaveChanged = true
      if (!(await clearUp(here, args))) toast.show(UNKNOWN, { duration: 3000 })
      throw new Stopped()
    }

    const step: Step = {
      wait,
      ask,
      isOnPage: here.isOnPage,
      demandUser,
      async confirm(question) {
        demandUser()
        // The mask of a request would cover it.
        hideLoading()
        await ask(Promise.race([useGlobalMessageStore().isConfirmed(question), here.gone]))
      },
      async demand(right) {
        if (right) await demand(right)
        here.stopForOthers()
      },
      async send(request, { busy } = {}) {
        here.stopForOthers()
        sending++
        try {
          const answer = await here.masked(busy, Promise.resolve().then(request).catch(settle))
          here.stopForOthers()
          unclear = undefined
          hasSent = mayHaveChanged = true
          return answer
        } finally {
          if (!--sending && mayHaveChanged) setTimeout(tellLateListing, LIST_LAG)
        }
      },
      async done(news) {
        if (news) toast.success(news)
        await catchUp(here)
      },
    }
    return { step, hasSent: () => hasSent }
  }

  return once(async (...args: Args) => {
    const here = watchPresence(owner, command.isOpen)
    const { step, hasSent } = begin(here, args)
    const isUnclear = unclear && (!command.catchUp || unclear.every((arg, index) => arg === args[index]))
    try {
      if (isUnclear && command.catchUp && (await here.masked('加载中...', clearUp(here, args)))) return
      await perform(command, step, ...args)
    } catch (failure) {
      if (!here.isSameAccount()) return
      tellFailure(failure, {
        otherwise: command.failureText,
        before: isUnclear ? '上次提交可能已生效：' : '',
      })
      // The user has left after a successful request, so the page that shows now may lack the change.
      if (hasSent() && failure instanceof Stopped && !here.isPageShown()) tellLateChange()
    } finally {
      here.end()
    }
  })
}
