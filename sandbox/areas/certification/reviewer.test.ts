/*
 * Submits a licence in a fresh world and plays the reviewer at two later moments, to check both
 * the waiting time and what a decision does to the company.
 */
import { expect, test } from 'vitest'
import { loadPlatform } from '../../server/platform'
import { createWorld } from '../../server/world'
import { papersOf, submit } from './papers'
import { LICENCE, Status } from './records'
import { playReviewer } from './reviewer'

const after = (seconds: number) => new Date(Date.now() + seconds * 1000)

test.each([
  ['苏州云栈新材料有限公司', Status.APPROVED, '苏州云栈新材料有限公司'],
  ['审核不通过有限公司', Status.REFUSED, '苏州云栈建材有限公司'],
])(
  'a licence for %s is decided after twenty seconds, and only a passed one renames its company',
  async (companyName, status, name) => {
    const world = createWorld(await loadPlatform(), { url: '', outsideUrl: '' }, true)
    const [company] = world.people.companies
    // All but the name is taken from the company's present licence, so the name alone decides the
    // outcome.
    submit(world, company, LICENCE, { licence: { ...papersOf(world, company).licence, companyName } })

    // Fifteen seconds is below the limit of twenty and decides nothing, so the step still waits
    // for the next call.
    expect(playReviewer(world, after(15))).toEqual([])
    expect(playReviewer(world, after(21))).toHaveLength(1)
    expect([company.status.businessLicenseStatus, company.companyName]).toEqual([status, name])
  },
)
