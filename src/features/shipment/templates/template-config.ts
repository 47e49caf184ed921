import { queryTmplConfig, saveTmplConfig, type TemplateConfigEntry } from '@/api/shipment/templates'
import { sharedLoad } from '@/async/shared-load'
import { BULK } from '@/configs/publish-templates'
import { accountKey } from '@/store/account-key'
import { asText } from '@/utils/text'
import { isPageTemplate, PUBLISHABLE_TEMPLATE_TYPES, TEMPLATES } from '../model/templates'
import { FIELDS, type FieldKey } from './fields'

/** Storage key: the preferences leave "1" here for the pages below them. */
export const SHIPMENT_PREFERENCE_UPDATED = 'SHIPMENT_PREFERENCE_UPDATED'

export const SHOWN = '10'
export const HIDDEN = '20'
export const FOLDED = '10'
export const UNFOLDED = '20'
const BULK_FIELDS: FieldKey[] = ['pricingUnit', 'rptnoPhone']

/** For a company that has set nothing up. */
export const buildFallbackTemplateConfig = (): TemplateConfigEntry[] =>
  PUBLISHABLE_TEMPLATE_TYPES.map((tmplType, index) => ({
    tmplType,
    tmplName: TEMPLATES[tmplType].label,
    tmplVisibleStatus: SHOWN,
    sortNo: index + 1,
    fieldList: (tmplType === BULK ? BULK_FIELDS : []).map(key => ({
      fieldEngName: key,
      fieldChnName: FIELDS[key].optional?.label,
    })),
  }))

/** Good for a moment, so that the check on the way to a form and the form itself share one answer. */
export const fetchTemplateConfig = sharedLoad(
  'template-config',
  async () => {
    const { model } = await queryTmplConfig({})
    const list = Array.isArray(model) ? model : model?.tmplList
    return (Array.isArray(list) ? list : []).map(entry => ({ ...entry, tmplType: asText(entry.tmplType) }))
  },
  { owner: accountKey, freshFor: 5000 },
)

export const saveTemplateConfig = (
  tmplList: TemplateConfigEntry[],
  options?: Parameters<typeof saveTmplConfig>[1],
) => saveTmplConfig({ tmplList }, options).finally(fetchTemplateConfig.forget)

/** Never rejects: a shipment can be published without the company's preferences. */
export async function loadTemplateConfig(): Promise<TemplateConfigEntry[]> {
  const list = await fetchTemplateConfig().catch((error: unknown) => {
    console.warn('[queryTmplConfig] failed, use fallback', error)
    return []
  })
  return list.length ? list : buildFallbackTemplateConfig()
}

/** The templates that the company shows, in its order. */
export const offeredTemplates = (config: TemplateConfigEntry[]) =>
  config
    .filter(entry => entry.tmplVisibleStatus === SHOWN)
    .sort((one, other) => (one.sortNo ?? 0) - (other.sortNo ?? 0))
    .map(entry => entry.tmplType)
    .filter(isPageTemplate)

export const templateConfigFieldKeys = (config: TemplateConfigEntry[], tmplType: string) =>
  new Set(config.find(entry => entry.tmplType === tmplType)?.fieldList?.map(field => field.fieldEngName))

const saved = (entry: TemplateConfigEntry, without?: FieldKey): TemplateConfigEntry => ({
  tmplType: entry.tmplType,
  tmplVisibleStatus: entry.tmplVisibleStatus === HIDDEN ? HIDDEN : SHOWN,
  unfoldStatus: entry.unfoldStatus === FOLDED ? FOLDED : UNFOLDED,
  fieldList: (entry.fieldList ?? [])
    .filter(field => field.fieldEngName !== without)
    .map(({ fieldEngName, fieldChnName = '' }) => ({ fieldEngName, fieldChnName })),
})

/** Each removal saves the whole list, so it waits for the one before: else it would bring that field back. */
let removals = Promise.resolve()

/** For editing: as it is stored once the fields that were just hidden have gone. */
export const fetchTemplatePreference = () => removals.then(() => fetchTemplateConfig({ force: true }))

/** In the background; when it fails, the field is back on the next form. */
export function removeFieldFromTemplatePreference(tmplType: string, key: FieldKey) {
  const owner = accountKey()
  async function remove() {
    const list = await fetchTemplateConfig({ force: true })
    // While it waited, the user may have gone into another company.
    if (accountKey() !== owner) return
    const tmplList = list.map(entry => saved(entry, entry.tmplType === tmplType ? key : undefined))
    if (tmplList.length) await saveTemplateConfig(tmplList)
  }
  removals = removals.then(remove).catch((error: unknown) => console.warn('[template preference]', error))
}
