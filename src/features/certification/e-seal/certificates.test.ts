/*
 * Checks which texts a certificate's codes turn into, and which companies have an enterprise
 * e-seal, with one table of cases for each question. Codes appear as numbers and as text, since
 * both must work.
 */
import { expect, test } from 'vitest'
import { describeCertificate, hasEnterpriseEseal } from './certificates'

const IN_FORCE = '电子签正常使用中，有效期：2027年3月9日'

// A validity date shows only beside a passed `finalStatus` and only when it can be read as a date,
// so the fourth and fifth cases lack the last line.
test.for([
  [{}, ['未认证', '去认证', '选填，发货前认证即可']],
  [{ status: '20' }, ['认证中', '资质认证中，请耐心等待']],
  [{ status: 30, finalStatus: 30, validUntil: '2027-03-09' }, ['已认证', '去更新', IN_FORCE]],
  [{ status: 30, validUntil: '2027-03-09' }, ['已认证', '去更新']],
  [{ status: 30, finalStatus: 30, validUntil: 'soon' }, ['已认证', '去更新']],
  [
    { status: 40, failReason: ' 照片模糊', finalStatus: '30', validUntil: '2027-03-09' },
    ['认证失败', '去更新', '失败原因：照片模糊', '资质认证失败，请重新认证', IN_FORCE],
  ],
] as const)('the certificate %j', ([certificate, texts]) => {
  const { tag, action, refusal, hints } = describeCertificate(certificate)
  // Empty texts are dropped, so a pending certificate, which has no action, lists its hint right
  // after the tag.
  expect([tag.text, action, refusal, ...hints].filter(Boolean)).toEqual(texts)
})

test.for([
  [{ companyType: '1' }, true],
  [{ companyType: '1', carryCooperatorType: '60' }, false],
  [{ companyType: '5', carryCooperatoryTypeList: ['60', '70'] }, true],
  [{ companyType: '4' }, false],
  [{ companyType: '72', carryCooperatorType: '90' }, true],
] as [Parameters<typeof hasEnterpriseEseal>[0], boolean][])('%j has an e-seal: %s', ([company, has]) =>
  expect(hasEnterpriseEseal(company)).toBe(has),
)
