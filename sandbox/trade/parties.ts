/** The demo company, which has drivers of its own and has banned others. */
export const DEMO_ID = '61001'

/** The capital is in 10,000 yuan. Nobody logs in to these, so the sandbox plays them. */
export const CARRIERS = [
  { id: '63001', name: '南京骏驰运输有限公司', creditCode: '91320113MA1X7K2P4D', capital: 2000 },
  { id: '63002', name: '常州通泽物流有限公司', creditCode: '91320412MA1Y3R8C6H', capital: 800 },
  { id: '63003', name: '合肥远岫货运有限公司', creditCode: '91340111MA2T5N9B1L', capital: 500 },
]

/** Who looks for carriers beside the companies that can be logged in to. */
export const OTHER_SHIPPERS = [
  { id: '64001', name: '南通远帆钢结构有限公司' },
  { id: '64002', name: '常州恒益新材料有限公司' },
]

export const companyNameOf = (companies: { companyId: string; companyName: string }[], id: string) =>
  companies.find(({ companyId }) => companyId === id)?.companyName ??
  [...CARRIERS, ...OTHER_SHIPPERS].find(company => company.id === id)?.name
