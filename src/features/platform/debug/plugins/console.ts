import { newCaptures } from '../captures'
import { withoutSecrets } from '../secrets'

export interface ConsoleRecord {
  id: number
  /** The console's method; "eval" for a command and its result. */
  type: string
  objects: unknown[]
}

const consoleNameArr = ['log', 'info', 'warn', 'error', 'debug'] as const
const records = newCaptures<ConsoleRecord>()
let lastId = 0

const addRecord = (type: string, ...values: unknown[]) =>
  records.add({ id: ++lastId, type, objects: values.flatMap(partsOf) })

/** An error's stack is a part of its own: "at useThing (file.js:1)". */
function partsOf(value: unknown): unknown[] {
  if (!(value instanceof Error)) return [withoutSecrets(value)]
  const stack = /\n\s*(at .*)$/s.exec(value.stack ?? '')?.[1]
  return [String(value), ...(stack ? [stack] : [])].map(part => withoutSecrets(part))
}

/** Runs the command once: only its grammar decides whether it is an expression or statements. */
function execute(command: string) {
  addRecord('eval', command)
  try {
    addRecord('eval', runInScope(isExpression(command) ? `(${command}\n)` : command))
  } catch {
    addRecord('error', 'eval-error: evaluation failed')
  }
}

function isExpression(command: string) {
  try {
    return Boolean(new Function(`return (${command}\n)`))
  } catch {
    return false
  }
}

/** Called like this, `eval` sees the global scope only. */
// oxlint-disable-next-line no-eval -- what the command box is for
const runInScope = (command: string): unknown => (0, eval)(command)

function listen() {
  for (const name of consoleNameArr) {
    const write = console[name].bind(console)
    console[name] = (...values: unknown[]) => {
      addRecord(name, ...values)
      write(...values)
    }
  }
}

export const consolePlugin = {
  NAME: 'Console',
  componentsName: 'Console',
  consoleNameArr,
  listen,
  getData: records.all,
  DATA: { eliminateAll: records.clear, execute },
}
