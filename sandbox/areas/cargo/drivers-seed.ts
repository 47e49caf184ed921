export interface Driver {
  id: string
  name: string
  phone: string
  /** Found on the platform, employed by the company, or known to it. */
  relation: 'platform' | 'own' | 'familiar'
  hasValidPapers: boolean
  /** The colour is a code of the dictionary "plate_color"; the length is in metres. */
  vehicle: { plate: string; plateColor: string; type: string; length: number }
}

/** Of a waybill that the transport management wrote before one was chosen. */
export const NO_VEHICLE: Driver['vehicle'] = { plate: '', plateColor: '', type: '', length: 0 }

/** A driver whom a company won't trade with. */
export interface Ban {
  id: string
  driverId: string
  reason: string
  at: Date
}

const [YELLOW, BLUE, YELLOW_GREEN] = ['1', '2', '93']

// prettier-ignore
const ROWS: [name: string, phone: string, Driver['relation'], plate: string, color: string, type: string, length: number][] = [
  ['王建国', '13912730418', 'own', '苏E8K216', YELLOW, '高栏车', 13],
  ['李海涛', '13862594037', 'own', '苏E3M907', YELLOW, '高栏车', 13],
  ['张永强', '15950182764', 'familiar', '苏B6T582', YELLOW, '平板车', 13],
  ['刘德胜', '13705627391', 'familiar', '皖K2H639', YELLOW, '高栏车', 13],
  ['陈志刚', '18662307155', 'familiar', '苏E52718D', YELLOW_GREEN, '高栏车', 13],
  ['杨春雷', '15153946820', 'platform', '鲁Q7C045', YELLOW, '平板车', 17.5],
  ['黄文斌', '13971408266', 'platform', '鄂A9F371', YELLOW, '厢式车', 9.6],
  ['吴小军', '13584926013', 'familiar', '苏U1D864', BLUE, '厢式车', 4.2],
  ['徐长河', '15838271649', 'platform', '豫P5N128', YELLOW, '高栏车', 9.6],
  ['孙立新', '13655713902', 'platform', '浙A4R753', YELLOW, '冷藏车', 6.8],
  ['马俊峰', '18732065481', 'platform', '冀J8B490', YELLOW, '平板车', 13],
  ['胡金宝', '13775349028', 'platform', '苏C2W617', YELLOW, '自卸车', 9.6],
  ['郭大伟', '15255870346', 'platform', '皖S6E235', YELLOW, '高栏车', 13],
  ['何建平', '13915087263', 'platform', '苏E7N583', YELLOW, '高栏车', 13],
  ['郑国良', '13862971540', 'platform', '苏F3G918', YELLOW, '高栏车', 13],
]

const idOf = (name: string) => String(7_650_001 + ROWS.findIndex(row => row[0] === name))
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000)

export const seedDrivers = () =>
  ROWS.map(([name, phone, relation, plate, plateColor, type, length]): Driver => ({
    id: idOf(name),
    name,
    phone,
    relation,
    hasValidPapers: name !== '马俊峰',
    vehicle: { plate, plateColor, type, length },
  }))

export const seedBans = (): Ban[] => [
  { id: '7660002', driverId: idOf('胡金宝'), reason: '接单后无故取消', at: daysAgo(6.2) },
  { id: '7660001', driverId: idOf('郭大伟'), reason: '中途加价,服务态度差', at: daysAgo(41.1) },
]
