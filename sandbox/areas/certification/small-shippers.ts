/*
 * Makes the caller a personal cargo owner in one request: it marks their name as proven, records
 * their card and gives them a company of type '72', without submitting any step for review. All
 * refusals come before the first change, so a refused request leaves nothing half done.
 */
import type { registerPersonalCargoOwner } from '../../../src/api/account/personal-shippers'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { isIssuedNumber } from '../../people/identity-cards'
import { ownAccount } from '../../people/people'
import { company } from '../../people/seed'
import realNames from '../account/real-names'
import { papersOf } from './papers'
import { fileAddress } from './shapes'

const smallShippers = area()

/** A person who has proven their name ships at once: nobody reviews them. */
smallShippers.on<typeof registerPersonalCargoOwner>('S /psn-cgoer/register', 'anybody', call => {
  const { body, people, outsideUrl } = call
  const {
    userName: name,
    idCardNo,
    idCardPortraitUrl: front,
    idCardEmblemUrl: back,
    startDate,
    untilDate,
  } = body
  const { person } = call.user
  if (person?.userBaseId !== body.userId) return fail('只能为本人注册个人货主')
  if (person.business) return fail('该身份证已注册个人货主')
  if (!front || !back || !isIssuedNumber(idCardNo)) return fail('身份证信息不完整')

  // This date marks a card without an end. It gives `validIsLong` '11' below and another date
  // gives '21', but the date itself is stored in both cases.
  const isLongTerm = untilDate === '2099-12-31'
  Object.assign(person, { name, realNameStatus: '30' })
  call.of(realNames).submitted.set(person, {
    realName: name,
    idNumber: idCardNo.toUpperCase(),
    idCardStartDate: startDate,
    idCardDeadline: untilDate,
    longTermEffective: isLongTerm,
    frontFileUrlKey: front,
    backFileUrlKey: back,
    frontImageUrl: fileAddress(outsideUrl, front),
    backImageUrl: fileAddress(outsideUrl, back),
  })

  // The company's id is '62' and the user's id without its first two characters: '10123' gives
  // '62123'.
  const business = company(`62${person.userId.slice(2)}`, name, name, '72')
  people.companies.push(business)
  // One object becomes the company of the person's own account and their `business`, which makes a
  // second registration fail above.
  person.business = ownAccount(people, person).company = business
  const papers = papersOf(call, business)
  papers.applicant = person
  papers.legalPerson = {
    certBizType: '10',
    name,
    idCardNo,
    idCardFrontOsskey: front,
    idCardBackOsskey: back,
    validStartDate: startDate,
    validEndDate: untilDate,
    validIsLong: isLongTerm ? '11' : '21',
  }
  return ok()
})

export default smallShippers
