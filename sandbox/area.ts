import type { Account, People } from './people'

/** What every answer of the platform looks like; some older operations add fields of their own. */
export interface Answer {
  succeed: boolean
  code: string
  message: string
  model: unknown
  total: number
}

export function ok(model: unknown = null, total = Array.isArray(model) ? model.length : 0): Answer {
  return { succeed: true, code: '', message: '', model, total }
}

export function fail(message: string, code = 'SANDBOX-FAIL'): Answer {
  return { succeed: false, code, message, model: null, total: 0 }
}

/** What an operation knows about the call it answers. */
export interface Call<State, User = Account> {
  /** Whom the login token belongs to. */
  user: User
  /** The fields of the JSON or form body, or of the query. */
  body: Record<string, unknown>
  /** One field of the body as trimmed text, '' when it is missing. */
  text: (field: string) => string
  /** This area's own data. What an operation changes here, the next one reads. */
  state: State
  /** The data of another area: `call.of(files).stored`. */
  of: <Other>(area: Area<Other>) => Other
  people: People
  tables: Tables
  outsideUrl: string
}

type Operations<State, User> = Record<string, (call: Call<State, User>) => Answer | Promise<Answer>>

/** Tables that several areas fill together. */
export interface Tables {
  /** Dictionary code → value → name. */
  dictionaries: Record<string, Record<string, string>>
  /** Platform parameter code → value. */
  parameters: Record<string, string>
  /** The functions of the platform that a company's administrator can grant. */
  functions: GrantedFunction[]
}

export interface GrantedFunction {
  id: string
  /** 3: the item is a field of the function `parentId`. */
  funcType?: number
  parentId?: string
  styleName?: string
}

/**
 * One area of the platform. Operations are named by their path; "S " stands for /gateway/pvx-shipper and "P " for
 * /gateway/pvx-pub. A file in `areas/` that exports an area as its default is found by itself.
 */
export interface Area<State> {
  /** The data an area starts with, made anew for every server and every reset. */
  seed: () => State
  /** Answered for everybody; `user` is missing for a visitor. */
  open?: Operations<State, Account | undefined>
  /** Answered for a logged-in user only. */
  signedIn?: Operations<State, Account>
  tables?: Partial<Tables>
}

export const area = <State>(definition: Area<State>) => definition

/** The page of a list that a paged query asks for. */
export function page<Row>(rows: Row[], { body }: Pick<Call<unknown>, 'body'>) {
  const length = Number(body.pageLength ?? body.pageSize ?? 10)
  const start = (Number(body.currentPage ?? body.page ?? 1) - 1) * length
  return ok(rows.slice(start, start + length), rows.length)
}
