/*
 * Makes up a full set of papers for a company that has none on record. The company's own fields
 * fill the licence and the permit, and the identity card of one member fills the entries for legal
 * person and trustee. papersOf asks for the set when its register has no entry and stores it, so
 * later changes are made to that same object.
 */
import { identityCardOf } from '../../people/identity-cards'
import type { Company, People, Person } from '../../people/people'
import { inDays } from '../../trade/entries'
import type { Papers } from './records'

/**
 * Company ids, compared as strings. The first gets a reason for refusal under step 1, the second a
 * permit that ends in 12 days instead of 900.
 */
const WITH_REFUSED_LICENCE = '61004'
const WITH_EXPIRING_PERMIT = '61005'
const ADDRESS = '江苏省昆山市开发区长江中路88号'

/**
 * Gives a relative path, such as assets/shipper/images/idcard1.png; whoever shows it must add the
 * host, as the legal info request does through fileAddress.
 */
const picture = (name: string) => `assets/shipper/images/${name}.png`

/**
 * The caller sets the role: '10' for the legal person, '20' for the trustee. Everybody shares the
 * same two card pictures.
 */
export function cardEntryOf(person: Person, certBizType: string) {
  const card = identityCardOf(person)
  return {
    certBizType,
    name: card.name,
    idCardNo: card.number,
    detailAddr: card.address,
    idCardFrontOsskey: picture('idcard1'),
    idCardBackOsskey: picture('idcard2'),
    gender: card.sex === '男' ? '1' : '2',
    nation: card.nation,
    birthday: card.birthday,
    issueAgency: card.authority,
    validStartDate: card.validFrom,
    validEndDate: card.validUntil,
    validIsLong: '21',
  }
}

/** Of a company that was there before the sandbox started. Its first member is its legal person and their own trustee. */
export function earlierPapers(people: People, company: Company): Papers {
  const { companyId, companyName, companyShortName } = company
  // Accounts without a person are skipped. If none is left, legalPerson and trustee are undefined
  // and the letter's mobile is ''.
  const member = people.accounts.find(account => account.company === company && account.person)
  const head = member?.person
  // These values keep to the rules in demands.ts: the code's 13 fixed characters and a five-digit
  // id such as 61001 make 18, and signType '30' comes with authIdentityFlag '10'.
  return {
    licence: {
      companyName,
      companyShortName,
      socialCreditCode: `91320583MA000${companyId}`,
      frontFileUrl: picture('business-license'),
      registeredCapital: 500,
      foundDate: '2016-05-18',
      licenseStartDate: '2016-05-18',
      licenseValidIsLong: '11',
      address: ADDRESS,
      manageScope: '建筑材料销售；道路货物运输',
      legalPerson: head?.name,
      adminUsername: member?.employee?.loginName,
    },
    legalPerson: head && cardEntryOf(head, '10'),
    trustee: head && { ...cardEntryOf(head, '20'), authIdentityFlag: '10' },
    letter: {
      signType: '30',
      legalPersonAuthOssKey: '',
      authorizedMobile: head?.phone ?? '',
      addAuthorizedPlatformCode: '46,1,22',
    },
    permit: {
      certificateType: '6',
      forntFileUrl: picture('roadtransport'),
      licenseName: companyName,
      licenseNo: `3205831${companyId}`,
      licenseDepartmentGov: '昆山市交通运输局',
      licenseEndDate: inDays(companyId === WITH_EXPIRING_PERMIT ? 12 : 900),
      licenseValidIsLong: '21',
      licenseValidDate: 0,
      graceTime: inDays(990),
      manageScope: '道路普通货物运输',
      addressDetail: ADDRESS,
      businessNature: '有限责任公司',
    },
    account: {
      accountOpenLicenseOsskey: 'h5/samples/account-opening.pdf',
      onlinePayConfirmOsskey: 'h5/samples/online-payment-stamped.pdf',
      paySignType: '10',
      email: `finance${companyId}@example.com`,
      platformCode: '40',
    },
    submittedAt: {},
    reasons:
      companyId === WITH_REFUSED_LICENCE
        ? { 1: '营业执照照片反光，统一社会信用代码无法辨认，请重新拍摄' }
        : {},
  }
}
