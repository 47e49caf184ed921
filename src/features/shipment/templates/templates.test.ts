/*
 * Checks which fields a publish form shows for its template, body type and invoice type, and what
 * the template preferences offer and save. The visibility tests build a default form, change it
 * and hand it to computeVisibleFieldKeys with a list of switched-on fields. One test searches the
 * feature's own sources on disk, by paths relative to the working directory. The preference tests
 * go from stored entries to offered groups and back to what is saved.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import type { PublishTemplateType } from '@/api/shipment/shipment-types'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { FIELD_KEYS, FIELDS } from './fields'
import { buildTemplatePreferences, preferencesToSave } from './preferences'
import { computeVisibleFieldKeys } from './visibility'

/**
 * The entry for 50 must have no effect: that template ignores the preferences, so alias stays
 * hidden there although it is listed.
 */
const config = ['30', '50'].map(tmplType => ({
  tmplType,
  fieldList: ['alias', 'lossDeductible', 'quoteEtime'].map(fieldEngName => ({ fieldEngName })),
}))

// The preferences lose against the other rules: with template 30, lossDeductible is switched on
// but hidden at invoice 10, and alias is hidden at capacity 20.
test.each([
  ['10', '10', 20, 'lossDeductible insuranceEntity', 'transportAgreement loadingTime alias carrierUnitPrice'],
  ['10', '10', 10, 'transportAgreement unitPrice', 'networkMainBody batchPaymentSwitch insuranceEntity'],
  ['20', '10', 20, 'packType', 'lossDeductible'],
  ['30', '10', 20, 'alias lossDeductible', 'quoteEtime'],
  ['30', '10', 10, 'alias', 'lossDeductible'],
  ['50', '10', 20, 'loadingTime', 'alias settlementPeriod enquiryRange'],
  ['', '10', 10, 'alias loadingTime', 'goodsValidTime goodsPicture lossDeductible'],
  ['', '10', 20, 'goodsValidTime lossDeductible', 'handlerName'],
  ['30', '20', 10, 'quoteEtime customerName goodsName', 'unitPrice alias'],
] as const)(
  'template %s, capacity %s, invoice %i shows %s and not %s',
  (tmplType, capacity, invoice, shown, hidden) => {
    const form = createDefaultPublishForm(tmplType)
    form.publishMainBodyType = capacity
    form.settlementInfo.invoiceType = invoice
    const keys: string[] = computeVisibleFieldKeys(form, config)
    // One comparison checks both lists: a missing key makes the left side shorter, a key that
    // should be hidden makes it longer. The order of the computed keys plays no part.
    expect(`${shown} ${hidden}`.split(' ').filter(key => keys.includes(key))).toEqual(shown.split(' '))
  },
)

// No preferences are passed here, so a new field can come only from the values in the form. An
// empty last column means that the values bring in nothing: enquiryType shows in template 20 but
// not in 50.
test.each<[PublishTemplateType, FormPatch, string]>([
  ['30', { settlementInfo: { lossDeductible: { deductibleType: '2' } } }, 'lossDeductible'],
  ['20', { settlementInfo: { goodsFixDetCommand: { fixDetType: 1 } } }, 'goodsFixDetCommand'],
  ['20', { settlementInfo: { zeroRoundingMethod: '1' } }, 'zeroRoundingMethod'],
  ['20', { settlementInfo: { enquiryType: '10' } }, 'enquiryType'],
  ['10', { shippingInfo: { resvPublishTime: '270305 143000' } }, 'resvPublishTime'],
  ['20', { alias: '月度保供', rptnoPhone: '13900000001' }, ''],
  ['50', { settlementInfo: { enquiryType: '10' } }, ''],
])('without its preferences, template %s with %j shows "%s", too', (tmplType, inEffect, shown) => {
  const form = createDefaultPublishForm(tmplType)
  form.settlementInfo.invoiceType = 20
  // Taken after the invoice type is set and before the patch, so the difference is due to the
  // patch alone.
  const before = computeVisibleFieldKeys(form, [])
  applyPatch(form, inEffect)
  expect(
    computeVisibleFieldKeys(form, [])
      .filter(key => !before.includes(key))
      .join(),
  ).toBe(shown)
})

test('every field that the preferences can switch on shows somewhere', () => {
  // The listing holds directories as well, which readFileSync can't read. The pattern wants a dot
  // after the folder, which leaves out names without an extension.
  const code = readdirSync('src/features/shipment', { recursive: true, encoding: 'utf8' })
    .filter(file => /^(sections|terms|goods|address-page)\/.+\./.test(file))
    .map(file => readFileSync(`src/features/shipment/${file}`, 'utf8'))
    .join()
  // Finds a key written as a literal after field=, field: or visible(. A row that names its field
  // in another way has to be added to this pattern.
  const shows = (key: string) => new RegExp(`(field=|field: |visible\\()["']${key}["']`).test(code)
  expect(FIELD_KEYS.filter(key => FIELDS[key].optional && !shows(key))).toEqual([])
})

test('the preferences offer the fields of special invoices only to who can issue them', () => {
  // Gives one entry per template: the names in its freight group, with "!" after a selected one,
  // or undefined where the group is absent.
  const freight = (canInvoice: boolean) =>
    buildTemplatePreferences(config, canInvoice).map(({ groups }) =>
      groups
        .find(group => group.groupKey === 'freight')
        ?.fields.map(field => `${field.fieldEngName}${field.selected ? '!' : ''}`),
    )
  expect(freight(false)).toEqual([undefined, ['enquiryType'], ['enquiryType']])
  // Index 2 is template 30, whose entry in config lists lossDeductible; hence the "!" there and
  // none after zeroRoundingMethod.
  expect(freight(true)[2]).toEqual(['enquiryType', 'zeroRoundingMethod', 'lossDeductible!'])
})

test('saving the preferences keeps the stored fields that the page does not offer', () => {
  const fieldList = ['alias', 'lossDeductible', 'unheardOf'].map(fieldEngName => ({ fieldEngName }))
  const stored = [{ tmplType: '30', fieldList }]
  // Without the right to invoice, lossDeductible is not offered, and unheardOf is no known field.
  // Both must survive the saving, while alias, switched off next, must go.
  const templates = buildTemplatePreferences(stored, false)
  templates[2].groups[0].fields[0].selected = false
  expect(preferencesToSave(templates, stored)[2].fieldList).toEqual(fieldList.slice(1))
})
