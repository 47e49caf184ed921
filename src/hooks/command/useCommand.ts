import { getCurrentScope, watch } from 'vue'
import { once, type Once } from '@/async/once'
import { pause } from '@/async/pause'
import { toast } from '@/kit/toast'
import { isUnanswered, ServiceFailure } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { demand, loadRights } from '@/store/rights'
import { Stopped } from '@/utils/stopped'
import { tellLateChange } from '../late-change'
import { findEarlier, raiseDoubt, settleDoubts, type Search } from './doubts'
import { watchPresence, type Presence } from './presence'
import { perform, type Command, type SendOptions, type ShownStep, type Step, type WaitOptions } from './step'

const REFRESHED = '未收到处理结果，已刷新，请核对最新状态'
const UNKNOWN = '未收到处理结果，请稍后核对是否已生效'
const TRY_AGAIN = '未收到处理结果，请再次提交，不会重复生效'
const OUTDATED = '上一次提交已生效，之后的修改未提交'
/** In ms. The user has waited for the request itself, and a dead network answers no look-up, either. */
const PATIENCE = 15_000
/** What became of a command is told, however much of the page fails to load meanwhile. */
const ANSWER = { yields: false }

export interface CommandOptions {
  /**
   * Loads what the command changes, after a success and after a failure. False, or a rejection: it couldn't. A command
   * without it tells of each request how a lost answer is settled.
   */
  catchUp?: () => unknown
  /** For the command of a sheet: closing that gives the command up. */
  isOpen?: () => boolean
  /** What the user reads of a failure that nobody has explained. */
  failureText?: string
}

/**
 * Runs a command: right, question, send, tell, catch up. It runs once at a time and never rejects. A refusal is told.
 * No answer means "unknown": nothing is sent again before it is known what became of it.
 *
 *   const save = useCommand({
 *     needs: PlaceRights.add,
 *     async run(step, place: Place) {
 *       await step.send(() => addPlace(place), { about: 'place', entered: place, find: () => findPlace(place) })
 *       await leave('保存成功')
 *     },
 *   })
 */
export function useCommand<Args extends unknown[] = []>(
  command: Command<ShownStep, Args> & CommandOptions & { catchUp: () => unknown },
): Once<Args>
export function useCommand<Args extends unknown[] = []>(
  command: Command<Step, Args> & CommandOptions,
): Once<Args>
export function useCommand<Args extends unknown[] = []>(
  command: Command<ShownStep, Args> & CommandOptions,
): Once<Args> {
  const owner = getCurrentScope()
  /** After a lost answer the page may show outdated data. */
  let isPageStale = false
  /** An earlier try has been carried out, with other entries than the form holds now. */
  let isOutdated = false
  let hasSent = false
  /** Each opening of a sheet is a form of its own. */
  let form = {}
  if (owner && command.isOpen) watch(command.isOpen, () => (form = {}))

  /** Told at once, since the command may end with a dialog, and again after its last toast. */
  function tellOutdated() {
    isOutdated = true
    toast.show(OUTDATED, { duration: 3000, ...ANSWER })
  }

  const searchOf = <Found>(options?: WaitOptions | SendOptions<Found>): Search<Found> | undefined =>
    options && 'about' in options
      ? { draft: form, ...options, entered: JSON.stringify(options.entered) }
      : undefined

  async function catchUp(here: Presence) {
    if (!here.isPageShown()) return (tellLateChange(), false)
    if (!command.catchUp) return false
    try {
      return ![await command.catchUp()].flat().includes(false)
    } catch (error) {
      console.error('[command]', error)
      return false
    }
  }

  /** Resolves with what `find` has found of a failed request, else tells the user how things stand. */
  async function settle<Found>(
    here: Presence,
    failure: unknown,
    options?: WaitOptions | SendOptions<Found>,
    search?: Search<Found>,
  ) {
    if (!here.isSameAccount()) throw new Stopped()
    if (!isUnanswered(failure)) {
      await catchUp(here)
      throw failure
    }
    const find = options && 'find' in options ? options.find : undefined
    const found = find && (await Promise.race([find().catch(() => null), pause(PATIENCE).then(() => null)]))
    if (!here.isSameAccount()) throw new Stopped()
    if (found) return found
    if (options && 'isRepeatable' in options && here.isOnPage()) {
      toast.show(TRY_AGAIN, { duration: 3000, ...ANSWER })
      throw new Stopped()
    }
    if (search && found !== null) throw failure
    const isFresh = await catchUp(here)
    if (!here.isSameAccount()) throw new Stopped()
    if (!search) isPageStale = !isFresh && Boolean(command.catchUp)
    toast.show(isFresh ? REFRESHED : UNKNOWN, { duration: 3000, ...ANSWER })
    throw new Stopped()
  }

  async function send<Answer, Found>(
    here: Presence,
    request: () => Promise<Answer>,
    options?: WaitOptions | SendOptions<Found>,
  ): Promise<Answer | Found> {
    const search = searchOf(options)
    const earlier = search && (await here.wait(findEarlier(search)))
    if (earlier?.isOutdated) tellOutdated()
    const sendNow = () => (search ? raiseDoubt(search, request()) : request())
    const answer =
      earlier?.found ?? (await sendNow().catch((failure: unknown) => settle(here, failure, options, search)))
    if (!here.isSameAccount()) throw new Stopped()
    if (search) settleDoubts(search)
    hasSent = true
    return answer
  }

  function stepOf(here: Presence): ShownStep {
    async function ask<Answer>(asked: Answer | false | undefined | Promise<Answer | false | undefined>) {
      const answer = await here.wait(asked)
      if (answer === undefined || answer === false) throw new Stopped()
      return answer as Answer
    }
    return {
      wait: here.wait,
      isOnPage: here.isOnPage,
      ask,
      async confirm(question) {
        here.stopIfLeft()
        await ask(useGlobalMessageStore().isConfirmed(question))
      },
      async demand(right) {
        if (!right) return
        await here.wait(loadRights())
        await here.wait(demand(right))
      },
      async send(request, options) {
        here.stopIfLeft()
        return here.masked(options?.busy, send(here, request, options))
      },
      async done(news) {
        if (news) toast.success(news)
        await catchUp(here)
      },
    }
  }

  /** The page was outdated when the user tapped: it loads again, and they decide anew. */
  async function refreshFirst(here: Presence) {
    isPageStale = !(await here.wait(catchUp(here), { busy: '加载中...' }))
    toast.show(isPageStale ? UNKNOWN : REFRESHED, { duration: 3000, ...ANSWER })
  }

  function explain(failure: unknown) {
    if (failure instanceof Stopped) return
    const { failureText } = command
    if (failure instanceof ServiceFailure) {
      const hasReason = failure.message || failure.errMsg
      const say = failureText && !hasReason ? () => toast.error(failureText, ANSWER) : undefined
      // The request has told it as a failed load, which the page may have told in its place.
      if (isUnanswered(failure) && (failure.isTold || !say)) return toast.show(failure.text, ANSWER)
      return failure.tell(say)
    }
    console.error('[command]', failure)
    toast.error(failureText ?? '操作失败，请重试')
  }

  return once(async (...args: Args) => {
    const here = watchPresence(owner, command.isOpen)
    isOutdated = hasSent = false
    try {
      if (isPageStale) return await refreshFirst(here)
      await perform(command, stepOf(here), ...args)
      if (isOutdated) tellOutdated()
    } catch (failure) {
      if (!here.isSameAccount()) return
      explain(failure)
      // The user has left after a successful request, so the page that shows now may lack the change.
      if (hasSent && failure instanceof Stopped && !here.isPageShown()) tellLateChange()
    } finally {
      here.end()
    }
  })
}
