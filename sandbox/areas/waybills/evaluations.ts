/*
 * Takes the shipper's evaluation of a waybill and gives it back. It comes in two stages, both kept
 * on the waybill: grades for a fixed set of categories, once unloading is done, and later one
 * follow-up in words. Each stage can be given once, and the second needs the first. Reading
 * returns both as one flat list.
 */
import type {
  addWaybillEvaluation,
  evaluateWaybill,
  getEvalContent,
  pageQueryEvalInfo,
} from '../../../src/api/waybills/waybill-evaluations'
import { ok, refuse } from '../../answer'
import { area } from '../../area'
import { ownWaybill } from '../../trade/book'
import { requireStatus } from '../../trade/waybills/waybills'

/** Nobody here has a dispatcher. */
const DRIVER = 20
/**
 * The keys serve as the ids of evaluation, template and category alike, and stored grades refer to
 * them.
 */
const CATEGORIES: Record<string, string> = { '1': '运输时效', '2': '货物完好', '3': '服务态度' }

const evaluations = area()

evaluations.on<typeof pageQueryEvalInfo>('S /shipper-eval/page-query-eval-info', () =>
  ok(
    Object.entries(CATEGORIES).map(([evalId, categoryName]) => ({
      evalId,
      evalMetaId: evalId,
      categoryName,
      evaluatedObj: DRIVER,
    })),
  ),
)

evaluations.on<typeof evaluateWaybill>('S /waybill/eval', 'waybills.evaluate', call => {
  const waybill = ownWaybill(call, call.body.waybillId)
  requireStatus(waybill, ['unloaded', 'signed'], '评价')
  if (waybill.evaluation) refuse('该运单已评价')
  const given = call.body.evaluatedUserList.flatMap(party => party.evaluatedContentList)
  // It goes through the known categories, not the sent ones: unknown ones are ignored, and a
  // missing one counts as 0 stars and is refused. Nothing is stored until all have passed.
  const grades = Object.keys(CATEGORIES).map(categoryId => {
    const { evalStarGrade: stars = 0, evalContent: comment = '' } =
      given.find(one => one.evalCategoryId === categoryId) ?? {}
    return stars >= 1 && stars <= 5 ? { categoryId, stars, comment } : refuse('请完成所有评分')
  })
  waybill.evaluation = { grades }
  return ok()
})

evaluations.on<typeof addWaybillEvaluation>('S /waybill/addEval', 'waybills.evaluate', call => {
  const evaluation = ownWaybill(call, call.body.waybillId).evaluation ?? refuse('该运单尚未评价')
  if (evaluation.followUp) refuse('该运单已追评')
  // An empty text is refused too, so a stored follow-up is never empty and the check above can
  // rely on it.
  evaluation.followUp = call.body.evaluatedUserList[0]?.evalContent || refuse('请填写追评内容')
  return ok()
})

evaluations.on<typeof getEvalContent>('S /shipper-eval/get-eval-content-by-id', call => {
  const { grades = [], followUp } = ownWaybill(call, call.body.bizId).evaluation ?? {}
  const first = grades.map(({ categoryId, stars, comment }) => ({
    addlEval: 10,
    evaluatedUserRole: DRIVER,
    evalMetaId: categoryId,
    evalCategoryId: categoryId,
    evalCategoryName: CATEGORIES[categoryId],
    evalStarGrade: stars,
    evalContent: comment,
  }))
  // A waybill without an evaluation gives an empty list, not a refusal. 10 marks the grades and 20
  // the follow-up.
  return ok([
    ...first,
    ...(followUp ? [{ addlEval: 20, evaluatedUserRole: DRIVER, evalContent: followUp }] : []),
  ])
})

export default evaluations
