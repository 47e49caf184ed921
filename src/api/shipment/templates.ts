import { post } from '@/service'

/** How a company has set up one template of the publish form. */
export interface TemplateConfigEntry {
  tmplType: string
  tmplName?: string
  /** '10' shown, '20' hidden. */
  tmplVisibleStatus?: string
  /** Of its block in the preferences: '10' folded, '20' expanded. */
  unfoldStatus?: string
  sortNo?: number
  /** The optional fields that are switched on. */
  fieldList?: { fieldEngName: string; fieldChnName?: string }[]
}

export const queryTmplConfig = post<object, TemplateConfigEntry[] | { tmplList?: TemplateConfigEntry[] }>(
  'shipper',
  '/goods-tmpl/preference/queryTmplConfig',
)

export const saveTmplConfig = post<{ tmplList: TemplateConfigEntry[] }, unknown>(
  'shipper',
  '/goods-tmpl/preference/saveTmplConfig',
  { isSuccess: ({ code }) => ['0', '200'].includes(String(code)) },
)

/** One card of a page whose cards the company puts in order. */
export interface FuncConfigItem {
  funcModuleName: string
  funcCfgType: string
  /** From 1. */
  sortNo: number
}

export const queryFuncConfig = post<{ funcModuleCode: string }, FuncConfigItem[]>(
  'shipper',
  '/goods-tmpl/preference/queryFuncConfig',
)

export const saveFuncConfig = post<{ funcModuleCode: string; funcList: FuncConfigItem[] }, unknown>(
  'shipper',
  '/goods-tmpl/preference/saveFuncConfig',
)
