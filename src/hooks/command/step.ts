import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type MessageOptions } from '@/store/global-message'
import type { Right } from '@/store/rights'
import { Stopped } from '@/utils/stopped'

export interface WaitOptions {
  /** What shows meanwhile, over a mask that blocks the screen. */
  busy?: string
}

/** For what a second try would store twice. */
export interface Findable<Found> {
  /**
   * Looks whether the request was carried out when no answer has come, and again before the next try. What it finds
   * stands for the answer. What was there before the request doesn't count.
   */
  find: () => Promise<Found | false | undefined>
  /** What is stored, with its id where it has one: "contact", "receipt 7". */
  about: string
  /** All that the user has entered. Another try with other entries isn't taken for done by what is found. */
  entered: unknown
  /** The form that it comes from, where that outlives its page. */
  draft?: unknown
}

/** Does no harm when sent twice: unless `find` finds a lost one, the user is asked to try again. */
export interface Repeatable<Found> {
  isRepeatable: true
  find?: Findable<Found>['find']
}

/** How it is settled what became of a request without an answer. */
export type SendOptions<Found> = WaitOptions & (Findable<Found> | Repeatable<Found>)

/**
 * What a command does its work with. Each wait ends the command when the user has left meanwhile or the account has
 * changed, and so does each failure: the code after it needs no test.
 */
export interface Step {
  wait: <Result>(work: Result | Promise<Result>, options?: WaitOptions) => Promise<Result>
  /** Waits for a sheet, a guard or another page. Without an answer, or with false, the command ends. */
  ask: <Answer>(answer: Answer | false | undefined | Promise<Answer | false | undefined>) => Promise<Answer>
  /** Asks in the app's dialog. Anything but yes ends the command. */
  confirm: (question: MessageOptions) => Promise<void>
  demand: (right: Right | undefined) => Promise<void>
  /**
   * Sends one request that changes something. It resolves with a success even when the user has left meanwhile, since
   * they must hear of it: look at `isOnPage` before opening anything.
   */
  send: <Answer, Found = never>(
    request: () => Promise<Answer>,
    options: SendOptions<Found>,
  ) => Promise<Answer | Found>
  /** Tells the good news, and resolves when the page has caught up. */
  done: (news?: string) => Promise<void>
  isOnPage: () => boolean
}

/** Of a command whose page shows what it changes: without an answer, `catchUp` loads that before anything is sent again. */
export interface ShownStep extends Step {
  send: <Answer, Found = never>(
    request: () => Promise<Answer>,
    options?: WaitOptions | SendOptions<Found>,
  ) => Promise<Answer | Found>
}

/** One thing that the user can do, such as what a form's button does. */
export interface Command<Context extends Step = Step, Args extends unknown[] = []> {
  needs?: Right
  run: (step: Context, ...args: Args) => unknown
}

export async function perform<Context extends Step, Args extends unknown[]>(
  { needs, run }: Command<Context, Args>,
  step: Context,
  ...args: Args
) {
  if (needs) await step.demand(needs)
  await run(step, ...args)
}

/** Tells what is wrong, and ends the command. */
export function stopWith(complaint: string): never {
  toast.error(complaint)
  throw new Stopped()
}

/** The same for what the user must not miss. */
export function stopAtDialog(msg: string): never {
  useGlobalMessageStore().notify({ msg, confirmButtonText: '我知道了' })
  throw new Stopped()
}
