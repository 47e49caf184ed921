import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type MessageOptions } from '@/store/global-message'
import type { Right } from '@/store/rights'
import { Stopped } from '@/utils/stopped'

export interface WaitOptions {
  /** What shows meanwhile, over a mask that blocks the screen. */
  busy?: string
}

/** What a command does its work with. Each failure ends the command: the code after it needs no test. */
export interface Step {
  /** Reads something. It ends the command when the user has left meanwhile; within `send` it doesn't. */
  wait: <Result>(work: Result | Promise<Result>, options?: WaitOptions) => Promise<Result>
  /** Waits for a sheet, a guard or another page. Without an answer, or with false, the command ends. */
  ask: <Answer>(answer: Answer | false | undefined | Promise<Answer | false | undefined>) => Promise<Answer>
  /** Asks in the app's dialog. Anything but yes ends the command. */
  confirm: (question: MessageOptions) => Promise<void>
  /** Before a question that isn't `confirm`: who has left `send` hears that it wasn't sent, and the command ends. */
  demandUser: () => void
  demand: (right: Right | undefined) => Promise<void>
  /**
   * Changes something. The user may leave from here on: `request` looks up what it needs and sends, and they hear how it
   * ended. So look at `isOnPage` before opening anything. One may stand within another.
   */
  send: <Answer>(request: () => Promise<Answer>, options?: WaitOptions) => Promise<Answer>
  /** Tells the good news, and resolves when the page has caught up, after five seconds at most. */
  done: (news?: string) => Promise<void>
  isOnPage: () => boolean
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
  throw new Stopped(complaint)
}

/** The same for what the user must not miss. */
export function stopAtDialog(msg: string): never {
  useGlobalMessageStore().notify({ msg, confirmButtonText: '我知道了' })
  throw new Stopped()
}
