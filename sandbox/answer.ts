/** What every answer of the platform looks like; some older operations add fields of their own. */
export interface Answer<Model = unknown> {
  succeed: boolean
  code: string
  message: string
  model: Model | null
  total: number
  /** Older services say these for `succeed` and `model`. */
  succ?: boolean
  data?: unknown
}

/** `Given`, as long as it has no field that `Model` lacks, however deep: a misspelt optional field is a fault, too. */
type Exactly<Given, Model> = unknown extends Model
  ? Given
  : Given extends readonly (infer Row)[]
    ? Exactly<Row, Extract<Model, readonly unknown[]>[number]>[]
    : Given extends object
      ? { [Field in keyof Given]: Exactly<Given[Field], FieldOf<Model, Field>> }
      : [Model] extends [never]
        ? never
        : Given

type FieldOf<Model, Field> = Model extends object ? (Field extends keyof Model ? Model[Field] : never) : never

/** The model is checked against the operation that is being answered. */
export function ok<Model, Given extends Model | null>(
  model?: Given & NoInfer<Exactly<Given, Model>>,
  total = Array.isArray(model) ? model.length : 0,
): Answer<Model> {
  return { succeed: true, code: '', message: '', model: model ?? null, total }
}

/** The answer of an older service, for an operation that the app wraps in `answersInData`. */
export function okInData<Model, Given extends Model>(
  data: Given & NoInfer<Exactly<Given, Model>>,
): Answer<Model> {
  return { ...ok(), succ: true, model: null, data }
}

export function fail(message: string, code = 'SANDBOX-FAIL'): Answer<never> {
  return { succeed: false, code, message, model: null, total: 0 }
}

export class Refusal extends Error {}

/** Fails the operation from however deep: the platform answers with the message. */
export function refuse(message: string): never {
  throw new Refusal(message)
}

interface Paging {
  currentPage?: number
  pageLength?: number
  page?: number
  pageSize?: number
}

/** The page of a list that a paged query asks for. */
export function page<Model, Row>(
  rows: Row[] & NoInfer<Model & Exactly<Row[], Model>>,
  query: Paging,
): Answer<Model> {
  const length = Number(query.pageLength ?? query.pageSize ?? 10)
  const start = (Number(query.currentPage ?? query.page ?? 1) - 1) * length
  return { ...ok(), model: rows.slice(start, start + length) as Model, total: rows.length }
}
