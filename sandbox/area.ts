import type { ApiResponse } from '../src/service'
import type { Answer } from './answer'
import type { Account, People } from './people/people'
import { demand, type Needs } from './rights/demand'

/** What the sandbox knows beside an area's own data. */
interface Surroundings<State> {
  /** This area's own data. What an operation changes here, the next one reads. */
  state: State
  /** The data of another area: `call.of(files).stored`. */
  of: <Other>(area: Seeded<Other>) => Other
  people: People
  /** Where the app itself opens. */
  appUrl: string
  outsideUrl: string
}

/** What an operation knows about the call it answers. */
export interface Call<State, Body = unknown, User = Account> extends Surroundings<State> {
  /** Whom the login token belongs to. */
  user: User
  /** The fields of the JSON or form body, or of the query, as the app's function sends them. */
  body: Body
  /** One field of the body as trimmed text, '' when it is missing. */
  text: (field: keyof Body) => string
  /** What stands for the "*" of a path that ends in one. */
  pathEnd: string
  tables: Tables
}

/** Tables that several areas fill together. */
export interface Tables {
  /** Dictionary code → value → name. */
  dictionaries: Record<string, Record<string, string>>
  /** Those whose values repeat, or have an order that the keys of a record wouldn't keep. */
  listedDictionaries: Record<string, [value: string, name: string][]>
  /** Platform parameter code → value. */
  parameters: Record<string, string>
}

/** A function of `src/api`. */
type AppOperation = (...args: never[]) => Promise<Pick<ApiResponse, 'model'>>

/** Takes what the app's function sends and answers what it expects. */
type Handler<State, Operation extends AppOperation, User> = [Operation] extends [never]
  ? 'Name the operation of the app: on<typeof itsFunction>(…)'
  : (
      call: Call<State, Sent<Parameters<Operation>[0]>, User>,
    ) => Promised<Answer<Awaited<ReturnType<Operation>>['model']>>

/** Who may: fixed, or by what is asked for. */
type Guard<State, Body> = Needs | ((call: Call<State, Body>) => Needs)

interface On<State> {
  /** A query that every logged-in user may ask. A command, known by answering nothing but its success, can't do so. */
  <Operation extends AppOperation = never>(
    path: string,
    run: unknown extends Awaited<ReturnType<Operation>>['model']
      ? 'A command says who may give it: on(path, needs, …)'
      : Handler<State, Operation, Account>,
  ): void
  /** Refused, before it runs, to a user who lacks the function. */
  <Operation extends AppOperation = never>(
    path: string,
    needs: Guard<State, Sent<Parameters<Operation>[0]>>,
    run: Handler<State, Operation, Account>,
  ): void
}

/** An operation without a body has no field to read. */
type Sent<Body> = [Body] extends [undefined] ? object : NonNullable<Body>

type Promised<Value> = Value | Promise<Value>

export interface Seeded<State> {
  /** The data an area starts with, made anew for every server and every reset. */
  seed: () => State
}

export interface ServedOperation {
  needsLogin: boolean
  run: (call: Call<unknown, Record<string, unknown>>) => Promised<Answer>
}

type Run = ServedOperation['run']

const guarded =
  (needs: Guard<unknown, unknown>, run: Run): Run =>
  call => {
    demand(call.user, typeof needs === 'function' ? needs(call) : needs)
    return run(call)
  }

export type Control<State = unknown> = (call: Surroundings<State> & { query: Record<string, string> }) => void

/**
 * One area of the platform. A file below `areas/` that exports an area as its default is found by itself. Operations are
 * named by their path; "S " stands for /gateway/pvx-shipper and "P " for /gateway/pvx-pub.
 */
export function area<State = undefined>(given: Partial<Seeded<State>> & { tables?: Partial<Tables> } = {}) {
  const operations = new Map<string, ServedOperation>()
  const controls = new Map<string, Control>()
  const add = (path: string, needsLogin: boolean, run: unknown) =>
    void operations.set(path, { needsLogin, run: run as Run })
  const on = (path: string, ...given: [Run] | [Guard<unknown, unknown>, Run]) =>
    add(path, true, given.length === 1 ? given[0] : guarded(...given))

  return {
    seed: given.seed ?? (() => undefined as State),
    tables: given.tables,
    operations,
    controls,
    /** Answered for a logged-in user only. */
    on: on as On<State>,
    /** Answered for everybody; `user` is missing for a visitor. */
    onOpen: <Operation extends AppOperation = never>(
      path: string,
      run: Handler<State, Operation, Account | undefined>,
    ) => add(path, false, run),
    /** `/control/<name>?…` lets a test or a curious person change this area's data. */
    control: (name: string, run: Control<State>) => void controls.set(name, run as Control),
  }
}

export type Area = ReturnType<typeof area<unknown>>

/** All areas, with what they answer and fill together. */
export interface Platform {
  areas: Area[]
  operations: Map<string, ServedOperation & { area: Area }>
  tables: Tables
}
