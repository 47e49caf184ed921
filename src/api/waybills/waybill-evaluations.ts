import { post } from '@/service'

export interface EvaluationCategory {
  evalId: string
  evalMetaId: string
  categoryName: string
  /** 20: the driver, 30: the dispatcher. */
  evaluatedObj: number
}

/** What can be evaluated at a stage of a waybill. */
export const pageQueryEvalInfo = post<
  {
    filterModel: {
      categoryObjList: number[]
      goodsSourceEvalTypeList: number[]
      evaluatedObjList: number[]
      evalNodeList: number[]
    }
  },
  EvaluationCategory[]
>('shipper', '/shipper-eval/page-query-eval-info')

export const evaluateWaybill = post<
  {
    waybillId: string
    evaluatedUserList: {
      evaluatedUserRole: number
      evaluatedContentList: {
        evalCategoryId: string
        evalCategoryName: string
        evalContent: string
        evalStarGrade: number
      }[]
    }[]
  },
  unknown
>('shipper', '/waybill/eval')

/** Adds to an earlier evaluation. */
export const addWaybillEvaluation = post<
  { waybillId: string; evaluatedUserList: { evalMetaId: string; evalContent: string }[] },
  unknown
>('shipper', '/waybill/addEval')

export interface GivenEvaluation {
  /** 10: the first one, 20: added later. */
  addlEval: number
  evaluatedUserRole: number
  evalCategoryId?: string
  evalCategoryName?: string
  evalContent?: string
  evalStarGrade?: number
  evalMetaId?: string
}

/** `bizId` is the waybill. */
export const getEvalContent = post<{ bizId: string }, GivenEvaluation[]>(
  'shipper',
  '/shipper-eval/get-eval-content-by-id',
)
