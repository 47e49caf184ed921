import type { getUserResourceList } from '../../../src/api/account/permissions'
import { ok } from '../../answer'
import { area } from '../../area'

/** What an administrator can grant to an employee. */
const functions: Record<string, string> = {
  '854413023543318': 'shipment orders',
  '854412821948781': 'carrier orders',
  '880092717132737': 'shipment order: detail',
  '164123154004594': 'shipment order: complete',
  '164097445184038': 'shipment order: cancel',
  '880114806389960': 'carrier order: detail',
  '164514614754547': 'order: find carrier or driver',
  '878634032932251': 'publish: professional edition',
  '187515540572175': 'publish: simple edition',
  '780003040549948': 'upgrade to the professional edition',
  '164509977556639': 'carrier order: cancel',
  '608830794042768': 'find-car board',
  '678241040225476': 'find-car board: cancel sub-order',
  '763828252313375': 'find-car board: delete',
  '678257140060412': 'find-car board: share code',
  '678273135528157': 'find-car board: appoint driver',
  '701995259868949': 'find-car board: change price',
  '702004821783164': 'find-car board: entrust',
  '702010627933645': 'find-car board: cancel appointed driver',
  '702022669486641': 'find-car board: confirm quote',
  '245399525675748': 'waybill: create',
  '272315230698015': 'route: several stops',
  '213188260773790': 'waybill: driver cost invoice',
  '848702422916139': 'waybill: send again',
  '245404404342038': 'waybill: edit',
  '791244741981889': 'waybill: change freight',
  '791268043625193': 'shipper waybill: change freight',
  '971936308000930': 'waybill: cancel loading',
  '971941968820847': 'waybill: cancel unloading',
  '971945920547259': 'waybill: cancel signing',
  '198489991707713': 'waybills',
  '104214685079427': 'waybill: information tab',
  '104230678617257': 'waybill: tracking tab',
  '104236506115968': 'waybill: track on the map',
  '747027630706266': 'waybills: of which organisations',
  '158577508764862': 'waybill: detail',
  '171793651421619': 'waybill: ask for the track',
  '171799440658152': 'waybill: locate',
  '171771584060274': 'waybill: pay',
  '171781408752483': 'waybill: confirm the receipt',
  '171759675042877': 'waybill: cancel',
  '171787689769317': 'waybill: evaluate',
  '939335337874990': 'online waybill: edit',
  '844970845426250': 'waybill: carriage contract',
  '844986333377295': 'waybill: consignment contract',
  '103365407486142': 'shipper waybill: edit',
  '814416255795722': 'receiving: abnormal waybills',
  '814398456654742': 'receiving: full truck',
  '814409193346276': 'receiving: in parts',
  '840148438188136': 'receiving: receipts',
  '1606892266175229': 'settlement platform: waybills',
  '382608411495353': 'settlement platform: wallet',
  '1606892266175131': 'settlement platform: settlement',
  '1606892266175193': 'settlement platform: carrier waybills',
  '1606892266175130': 'settlement platform: driver checks',
  '1620869195200': 'settlement platform: goods codes',
  '166053711428626': 'settlement platform: frozen amounts',
  '1606892266175133': 'settlement platform: payments',
  '1606892266175134': 'settlement platform: invoices',
  '632682638946305': 'rented vehicles',
  '740817442632848': 'goods sources',
  '163874480053538': 'goods source: cancel',
  '163959689550783': 'goods source: publish again',
  '163922343945374': 'goods source: entrust',
  '163884263685169': 'goods source: appoint drivers',
  '163914786205437': 'goods source: change',
  '380617940445656': 'goods source: its waybills',
  '163944939543495': 'goods source: confirm quotes',
  '163855186963811': 'goods source: delete',
  '955023926592269': 'goods source: delete one with an invoice',
  '955028750067784': 'goods source: delete one for carriers',
  '710076708068799': 'AI assistant',
  '821701059975726': 'shipper waybills',
  '630707314315106': 'capacity pool',
  '756923408661623': 'common goods',
  '880596939145158': 'goods codes',
  '342462220018955': 'contacts',
  '342456238686202': 'shipping and receiving units',
  '876234454267277': 'complaints',
  '868305186905184': 'blacklist',
  '483693478260988': 'switch the organisation',
  '170527911871399': 'trade wallet',
  '381264932374456': 'freight wallet',
  '633379870442584': 'quota of organisations',
  '120673889501270': 'coupons',
  '120682496304107': 'benefits mall',
  '163603117839697': 'account flow',
  '370760368915667': 'service-fee invoices',
}

const permissions = area({ tables: { functions: Object.keys(functions).map(id => ({ id })) } })

permissions.on<typeof getUserResourceList>('S /mt-user/get-user-resource-list', ({ user, tables, text }) => {
  if (user.company?.companyId !== text('companyId')) return ok([])
  const withheld = user.employee?.withheld ?? []
  const granted = tables.functions.filter(({ id }) => !withheld.includes(id))
  return ok(
    granted.map(({ id, parentId = '0', funcType = 2, styleName = '' }) => ({
      id,
      funcId: id,
      parentId,
      funcType,
      styleName,
    })),
  )
})

/** `/control/withhold?funcId=740817442632848` takes a function from all employees; the app learns it at its next start. */
permissions.control('withhold', ({ people, query: { funcId = '' } }) => {
  for (const { employee } of people.accounts) if (employee) employee.withheld = [...employee.withheld, funcId]
})

export default permissions
