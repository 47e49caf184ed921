// Who is evaluated, in what, and what has been said of them.
import {
  getEvalContent,
  pageQueryEvalInfo,
  type EvaluationCategory,
  type GivenEvaluation,
} from '@/api/waybills/waybill-evaluations'
import { FreightPaymentStatus } from '@/features/waybills/model/codes'
import type { EvaluationQuery } from '@/features/waybills/pages'
import { isSameCode } from '@/utils/text'

/**
 * `role` is matched against both the configured categories and the given evaluations; `name` goes
 * into the messages to the user.
 */
const DRIVER = { role: 20, name: '司机' }
const DISPATCHER = { role: 30, name: '调度' }
/**
 * These two codes serve twice: as the sender's status in modeOf, and as the turn of a given
 * evaluation in partyOf.
 */
const FIRST = 10
const FOLLOW_UP = 20
const BY_DISPATCH = '30'

export type Mode = 'first' | 'followUp' | 'detail'

export function modeOf({ senderEvalStatus }: EvaluationQuery): Mode {
  // The status tells what has been done, the mode what comes next: after a first evaluation a
  // follow-up is due.
  if (isSameCode(senderEvalStatus, FIRST)) return 'followUp'
  return isSameCode(senderEvalStatus, FOLLOW_UP) ? 'detail' : 'first'
}

/** What was given stands for what is configured now: a waybill's categories change with its status. */
function partyOf(who: typeof DRIVER, configured: EvaluationCategory[], given: GivenEvaluation[]) {
  const own = configured.filter(({ evaluatedObj }) => isSameCode(evaluatedObj, who.role))
  const givenAs = (turn: number) =>
    given.filter(entry => isSameCode(entry.evaluatedUserRole, who.role) && isSameCode(entry.addlEval, turn))
  // Without a first evaluation, the configured categories make blank entries, with an empty text
  // and a grade of 0.
  const entries: Partial<GivenEvaluation>[] = givenAs(FIRST).length
    ? givenAs(FIRST)
    : own.map(({ evalId, categoryName }) => ({ evalCategoryId: evalId, evalCategoryName: categoryName }))
  // Its evalMetaId is used if it has one, as a given entry may; else it is looked up among the
  // configured categories by evalCategoryId.
  const [first] = entries
  return {
    ...who,
    categories: entries.map(entry => ({
      evalCategoryId: entry.evalCategoryId ?? '',
      evalCategoryName: entry.evalCategoryName ?? '',
      evalContent: entry.evalContent ?? '',
      evalStarGrade: entry.evalStarGrade ?? 0,
    })),
    /** A follow-up hangs on the party's first category. */
    evalMetaId:
      first?.evalMetaId ?? own.find(({ evalId }) => evalId === first?.evalCategoryId)?.evalMetaId ?? '',
    followUp: givenAs(FOLLOW_UP)[0]?.evalContent ?? '',
  }
}

export type Party = ReturnType<typeof partyOf>

export async function loadParties(query: EvaluationQuery) {
  // The dispatcher is evaluated only for waybills that came by dispatch.
  const evaluated = query.waybillSource === BY_DISPATCH ? [DRIVER, DISPATCHER] : [DRIVER]
  const isPaid = isSameCode(query.freightPaymentStatus, FreightPaymentStatus.PAID)
  // In 'first' mode no given evaluations are fetched, so each party starts from its configured
  // categories. A paid waybill asks for the categories of payment besides those of its status.
  const [configured, given] = await Promise.all([
    pageQueryEvalInfo({
      filterModel: {
        categoryObjList: [1],
        goodsSourceEvalTypeList: [10],
        evaluatedObjList: evaluated.map(({ role }) => role),
        evalNodeList: [Number(query.waybillStatus), ...(isPaid ? [FreightPaymentStatus.PAID] : [])],
      },
    }),
    modeOf(query) === 'first' ? undefined : getEvalContent({ bizId: query.waybillId ?? '' }),
  ])
  // A party with nothing to evaluate is dropped, so the result may be empty.
  return evaluated
    .map(who => partyOf(who, configured.model ?? [], given?.model ?? []))
    .filter(party => party.categories.length)
}

/** What the party still lacks, if anything. */
export function complaintAbout({ name, categories, followUp }: Party, mode: Mode) {
  // A follow-up of nothing but spaces counts as missing. Grades aren't checked in this mode.
  if (mode === 'followUp') return followUp.trim() ? undefined : `请对${name}进行追评`
  // A grade of 0 means not rated yet. Only the first such category is named, so the user hears of
  // one at a time.
  const unrated = categories.find(category => !category.evalStarGrade)
  return unrated && `请对${name}${unrated.evalCategoryName}进行评分`
}
