import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type MessageOptions } from '@/store/global-message'
import type { Right } from '@/store/rights'
import { Stopped } from '@/utils/stopped'

export interface WaitOptions {
  /** What shows meanwhile, over a mask that keeps the user's hands off. */
  busy?: string
}

export interface SendOptions<Found> extends WaitOptions {
  /**
   * For what a second try would store twice. When no answer has come, it looks whether the request was carried out:
   * what it finds then stands for the answer. It looks again before the next try is sent.
   */
  find?: () => Promise<Found | false | undefined>
  /** A second try can do no harm, so without an answer the user is just asked for one. */
  isRepeatable?: boolean
}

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
   * he must hear of it: look at `isOnPage` before opening anything.
   */
  send: <Answer, Found = never>(
    request: () => Promise<Answer>,
    options?: SendOptions<Found>,
  ) => Promise<Answer | Found>
  /** Tells the good news, and resolves when the page has caught up. */
  done: (news?: string) => Promise<void>
  isOnPage: () => boolean
}

/** One thing that the user can do: a row of a table of actions, or what a form's button does. */
export interface Command<Context extends Step = Step, Args extends unknown[] = []> {
  needs?: Right | ((step: Context, ...args: Args) => Right | undefined)
  run: (step: Context, ...args: Args) => unknown
}

export async function perform<Context extends Step, Args extends unknown[]>(
  { needs, run }: Command<Context, Args>,
  step: Context,
  ...args: Args
) {
  if (needs) await step.demand(typeof needs === 'function' ? needs(step, ...args) : needs)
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
