/*
 * Builds the people, companies and accounts that a sandbox starts with, as new objects on each
 * call of seedPeople. Companies come first, then persons, and last the accounts, which point to
 * those same objects, so a change to a company shows in each of its accounts. Each person gets an
 * account of their own, and employee adds one for a place in a company. Passwords that are not
 * empty come from demoAccounts, so the printed table and the logins agree.
 */
import { FUNCTIONS, type FunctionName } from '../rights/functions'
import { inDays } from '../trade/entries'
import { cancelledPhone, demoAccounts } from './accounts'
import { headOffice, seedOrganisations } from './organisations'
import type { Account, Company, People, Person } from './people'

/**
 * Throws for a login that demoAccounts lacks, which is why person looks it up first.
 */
const passwordOf = (login: string) => demoAccounts.find(demo => demo.account === login)!.password

const idsOf = (...names: FunctionName[]) => names.map(name => FUNCTIONS[name])

/** What some employees lack. */
// prettier-ignore
const ordersAndReceiving = idsOf(
  'shipmentOrders', 'carrierOrders', 'board',
  'fullLoads', 'splitLoads', 'exceptions', 'receipts', 'waybills.confirmReceipt',
)
// prettier-ignore
const waybillChanges = idsOf(
  'waybills.resend', 'waybills.edit', 'waybills.editOnline', 'waybills.changeFreight', 'waybills.changePrice',
  'waybills.changeAddresses', 'waybills.changeTimes', 'waybills.changeWeights', 'waybills.addPhotos',
  'waybills.deletePhotos', 'waybills.undoLoading', 'waybills.undoUnloading', 'waybills.undoSigning',
  'shipperWaybills.edit', 'shipperWaybills.changeFreight', 'fullLoads.edit', 'splitLoads.edit', 'exceptions.edit',
)

/** The people and companies that every sandbox starts with. */
export function seedPeople(): People {
  const organisations = seedOrganisations()
  // Taken by position: 301, 302 and 303 of the table in organisations.ts. Another order there
  // would move the employees below to other organisations.
  const [headquarters, south, harbour] = organisations
  const materials = company('61001', '苏州云栈建材有限公司', '云栈建材', '1', organisations)
  const logistics = company('61002', '无锡青枫物流有限公司', '青枫物流', '4')
  const forwarder = company('61003', '嘉兴澜舟供应链有限公司', '澜舟供应链', '4')
  const refused = company('61004', '常熟禾川纺织有限公司', '禾川纺织', '1')
  const expiring = company('61005', '南通远帆运输有限公司', '远帆运输', '4')
  const metals = company('61011', '昆山锦程金属材料有限公司', '锦程金属', '1')
  refused.status.businessLicenseStatus = '2'

  const zhao = person('0001', '赵云川')
  const lin = person('0002', '林晓禾')
  const he = person('0003', '何知远', '72')
  const su = person('0004', '苏念安', '72')
  // Entries in the last argument override what person sets, here the status 30.
  const tang = person('0005', '', undefined, { realNameStatus: '10' })
  const wei = person('0006', '魏长亭', undefined, { deletion: 'applied' })
  const xu = person('0007', '许禾川')
  const gu = person('0008', '顾远帆')
  // With the deletion done, personByPhone passes over this person, so the number can be registered
  // again although the old account stays in the list.
  const gone = person('0009', '', undefined, { phone: cancelledPhone, deletion: 'done' })
  // The phone 13800000011 is not in demoAccounts, which would leave the password empty. The
  // classic login below takes its password from this person.
  const shen = person('0011', '沈锦程', undefined, { password: passwordOf('classic') })
  const persons = [zhao, lin, he, su, tang, wei, xu, gu, gone, shen]

  // Whoever has places in several companies has one default among them, the rule that bindTo keeps
  // too.
  return {
    persons,
    companies: [materials, logistics, forwarder, refused, expiring, metals, he.business!, su.business!],
    accounts: [
      ...persons.map(person => ({
        loginId: `81${person.userId.slice(2)}`,
        person,
        company: person.business,
      })),
      employee('82001', materials, zhao, {
        loginName: 'owner',
        isAdministrator: true,
        isDefaultCompany: true,
      }),
      employee('82002', materials, lin, {
        loginName: 'linxiaohe',
        isDefaultCompany: true,
        organisation: south,
        withheld: ordersAndReceiving,
      }),
      employee('82003', materials, he, {
        loginName: 'hezhiyuan',
        isDefaultCompany: true,
        organisation: headquarters,
        withheld: waybillChanges,
      }),
      employee('82004', logistics, zhao, { loginName: 'zhaoyunchuan', withheld: ordersAndReceiving }),
      employee('82005', materials, undefined, { loginName: 'newcomer', organisation: harbour }),
      employee('82006', forwarder, zhao, { loginName: 'zhao-lanzhou' }),
      employee('82007', refused, xu, {
        loginName: 'xuhechuan',
        isAdministrator: true,
        isDefaultCompany: true,
      }),
      employee('82008', expiring, gu, {
        loginName: 'guyuanfan',
        isAdministrator: true,
        isDefaultCompany: true,
      }),
      employee('82011', metals, shen, {
        loginName: 'classic',
        isAdministrator: true,
        isDefaultCompany: true,
      }),
    ],
    sessions: new Map(),
  }
}

/**
 * The four digits go into the ids and the phone, so they must differ for each person: 0003 gives
 * user 520003, phone 13800000003, account 810003 and, with a business type, company 620003.
 */
function person(number: string, name: string, businessType?: string, more: Partial<Person> = {}): Person {
  const phone = `1380000${number}`
  return {
    userId: `52${number}`,
    userBaseId: `71${number}`,
    phone,
    name,
    password: demoAccounts.some(demo => demo.account === phone) ? passwordOf(phone) : '',
    realNameStatus: '30',
    business: businessType ? company(`62${number}`, name, name, businessType) : undefined,
    ...more,
  }
}

/** One whose papers have all been approved. */
export function company(
  companyId: string,
  companyName: string,
  companyShortName: string,
  companyType: string,
  organisations = [headOffice(companyId, companyName)],
): Company {
  // Goes by the first digit: 72 gives 90, while 1 and 4 give 70.
  const edition = companyType.startsWith('7') ? '90' : '70'
  const status: Company['status'] = {
    latestOpenStatus: '51',
    signUrl: '',
    errorMsg: '',
    businessLicenseStatus: '3',
    authorizeStatus: '3',
    roadTransportStatus: '3',
    acctOpenApply: '3',
    qualificationExpireControlSwitch: '20',
    expireSubmitFlag: '0',
    tmsCompanyFlag: '0',
    certStatus: '10',
    certValidTime: inDays(365),
    companyType,
    carryCooperatorType: edition,
    carryCooperatoryTypeList: [edition],
  }
  const realnameStatus = companyType === '72' ? '' : '2'
  return { companyId, companyName, companyShortName, companyType, realnameStatus, organisations, status }
}

/**
 * Unless place has a password, the person's counts, even an empty one. Only without a person is
 * the login name looked up, so newcomer has to stand in demoAccounts. Spread last, place overrides
 * the defaults: no administrator, no default company, nothing withheld.
 */
export function employee(
  loginId: string,
  company: Company,
  person: Person | undefined,
  place: Partial<NonNullable<Account['employee']>> & { loginName: string },
): Account {
  return {
    loginId,
    person,
    company,
    employee: {
      operatorId: `4${loginId}`,
      password: place.password ?? person?.password ?? passwordOf(place.loginName),
      isAdministrator: false,
      isDefaultCompany: false,
      withheld: [],
      ...place,
    },
    currentOrganisation: place.organisation,
  }
}
