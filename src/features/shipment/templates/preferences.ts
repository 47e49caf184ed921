// The company's templates as the preference page edits them.
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { InvoiceType } from '@/configs/trade-codes'
import { isPageTemplate, PUBLISHABLE_TEMPLATE_TYPES, type PageTemplateType } from '../model/templates'
import { FIELD_GROUPS, FIELD_KEYS, FIELDS } from './fields'
import { buildFallbackTemplateConfig, SHOWN, templateConfigFieldKeys, UNFOLDED } from './template-config'

/** The optional fields of a template by group; those of special invoices only for who can issue them. */
function templateFieldGroups(tmplType: PageTemplateType, canNetworkInvoice: boolean, selected: Set<string>) {
  const fieldsOf = (groupKey: string) =>
    FIELD_KEYS.flatMap(key => {
      const { optional, invoice } = FIELDS[key]
      // An empty array vanishes in flatMap, so a field turns up only in its own group and only for
      // the templates that may switch it on.
      if (optional?.group !== groupKey || !optional.in.includes(tmplType)) return []
      // A field that is held back here isn't lost on saving: `preferencesToSave` finds it among
      // the stored ones and keeps it.
      if (invoice === InvoiceType.SPECIAL && !canNetworkInvoice) return []
      return { fieldEngName: key, fieldChnName: optional.label, selected: selected.has(key) }
    })
  return Object.entries(FIELD_GROUPS)
    .map(([groupKey, groupName]) => ({ groupKey, groupName, fields: fieldsOf(groupKey) }))
    .filter(({ fields }) => fields.length)
}

export function buildTemplatePreferences(config: TemplateConfigEntry[], canNetworkInvoice: boolean) {
  // The fallback only decides which fields are switched on. The entry below is still looked up in
  // `config`, so with an empty one each template counts as shown.
  const switchedOn = config.length ? config : buildFallbackTemplateConfig()
  return PUBLISHABLE_TEMPLATE_TYPES.map(tmplType => {
    const entry = config.find(given => given.tmplType === tmplType)
    return {
      tmplType,
      tmplVisibleStatus: entry?.tmplVisibleStatus || SHOWN,
      unfoldStatus: UNFOLDED,
      groups: templateFieldGroups(tmplType, canNetworkInvoice, templateConfigFieldKeys(switchedOn, tmplType)),
    }
  })
}

export type TemplatePreference = ReturnType<typeof buildTemplatePreferences>[number]

export const flattenTemplateFields = ({ groups }: TemplatePreference) => groups.flatMap(group => group.fields)

/** A save replaces all that is stored, so the fields and templates that the page doesn't show go along as they are. */
export function preferencesToSave(
  templates: TemplatePreference[],
  stored: TemplateConfigEntry[],
): TemplateConfigEntry[] {
  const edited = templates.map(template => {
    const { tmplType, tmplVisibleStatus, unfoldStatus } = template
    const offered = flattenTemplateFields(template)
    const chosen = offered
      .filter(field => field.selected)
      .map(({ fieldEngName, fieldChnName }) => ({ fieldEngName, fieldChnName }))
    // With `alias` and `packType` stored and only `alias` on offer, switching `alias` off leaves
    // `packType`. A field that was offered and not chosen doesn't count as unseen, or it could
    // never be switched off.
    const unseen = (stored.find(entry => entry.tmplType === tmplType)?.fieldList ?? []).filter(
      ({ fieldEngName }) => !offered.some(field => field.fieldEngName === fieldEngName),
    )
    return { tmplType, tmplVisibleStatus, unfoldStatus, fieldList: [...chosen, ...unseen] }
  })
  // Stored entries for page templates are left out, since an edited one would otherwise be sent
  // twice.
  return [...edited, ...stored.filter(entry => !isPageTemplate(entry.tmplType))]
}
