import { post } from '@/service'

export interface PermissionItem {
  /** A function's 15-digit number as text. */
  id?: string
  funcId?: string
  /** For a field: the function that owns it. */
  parentId?: string
  /** 3: a field of the parent function that the user may see. */
  funcType?: number
  /** The code of a button. */
  styleName?: string
  /** Some companies' lists hold it in one of these. */
  code?: string
  enfuncName?: string
  enFuncName?: string
  actionName?: string
  /** The function's name, in either of these two fields. */
  funcName?: string
  name?: string
}

export const getUserResourceList = post<{ companyId: string }, PermissionItem[] | undefined>(
  'shipper',
  '/mt-user/get-user-resource-list',
)
