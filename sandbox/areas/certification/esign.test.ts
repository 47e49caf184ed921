// @vitest-environment node
import { afterAll, beforeAll, expect, test } from 'vitest'
import { createClient } from '../../client'
import { startSandbox } from '../../server/start'

let sandbox: Awaited<ReturnType<typeof startSandbox>>
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
afterAll(() => sandbox.close())

// The order matters: each step needs what the one before it left in the sandbox, from the
// agreement to the payment page.
test('a company that has got its e-seal signs at the outside service without opening an account there', async () => {
  const app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
  const companyId = '61001'
  // Each request carries the companyId, since companyOf refuses one without it.
  async function ask<Model = Record<string, string>>(path: string, body: object = {}) {
    return (await app.call<Model>(path, { companyId, ...body })).model
  }
  const account = () => ask('/hqzn-orch-platform/signing/get-org-identity-info')
  expect(await account()).toBeNull()

  const SEAL = 'S /contract-signing-enterprise'
  const { agreementSerialNo, agreementUrl } = await ask(`${SEAL}/get-agreement-url`)
  // Accepts the agreement as its reader would on the page; org-verify-create refuses an agreement
  // that isn't accepted.
  await fetch(agreementUrl, { method: 'POST' })
  const company = await ask('S /enterprise-qualification/company-license-legal-info')
  // The transactor is the legal person, so no letter is needed and the code alone grants the
  // e-seal. With no verifyType the flow goes by SMS, which is why the phone must be valid.
  const { verifyFlowId } = await ask(`${SEAL}/org-verify-create`, {
    agreementSerialNo,
    companyCertNo: company.socialCreditCode,
    legalPersonCertNo: company.legalPersonIdCardNo,
    transactorCertNo: company.legalPersonIdCardNo,
    transactorName: company.legalPersonName,
    transactorTelephone: '13800000001',
  })
  await ask(`${SEAL}/verify-check-code`, { verifyFlowId, checkCode: '123456' })
  expect(await account()).toHaveProperty('thirdPartyId')
  expect(await ask('S /online-pay-confirm/get-online-pay-sign-url')).toHaveProperty('url')
})
