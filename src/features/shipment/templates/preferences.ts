// The company's templates as the preference page edits them.
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { FIELD_GROUPS, FIELD_KEYS, FIELDS } from './fields'
import { buildFallbackTemplateConfig, templateConfigFieldKeys } from './template-config'
import { PUBLISHABLE_TEMPLATE_TYPES, type PageTemplateType } from './templates'

const PREFERENCE_TEMPLATE_LABELS = { '10': '发大宗模版', '20': '发普货模版', '30': '发钢材模版' }

/** The optional fields of a template by group; those of special invoices only for who can issue them. */
function templateFieldGroups(tmplType: PageTemplateType, canNetworkInvoice: boolean, selected: Set<string>) {
  const fieldsOf = (groupKey: string) =>
    FIELD_KEYS.flatMap(key => {
      const { optional, invoice } = FIELDS[key]
      if (optional?.group !== groupKey || !optional.in.includes(tmplType)) return []
      if (invoice === 20 && !canNetworkInvoice) return []
      return { fieldEngName: key, fieldChnName: optional.label, selected: selected.has(key) }
    })
  return Object.entries(FIELD_GROUPS)
    .map(([groupKey, groupName]) => ({ groupKey, groupName, fields: fieldsOf(groupKey) }))
    .filter(({ fields }) => fields.length)
}

export function buildTemplatePreferences(config: TemplateConfigEntry[], canNetworkInvoice: boolean) {
  const switchedOn = config.length ? config : buildFallbackTemplateConfig()
  return PUBLISHABLE_TEMPLATE_TYPES.map((tmplType, index) => {
    const entry = config.find(given => given.tmplType === tmplType)
    return {
      tmplType,
      tmplName: entry?.tmplName || PREFERENCE_TEMPLATE_LABELS[tmplType],
      tmplVisibleStatus: entry?.tmplVisibleStatus || '10',
      unfoldStatus: '20',
      sortNo: entry?.sortNo ?? index + 1,
      groups: templateFieldGroups(tmplType, canNetworkInvoice, templateConfigFieldKeys(switchedOn, tmplType)),
    }
  })
}
