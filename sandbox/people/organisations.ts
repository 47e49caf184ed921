import type { Organisation } from './people'

/** id, the parent's id, short name; the last word tells what has been closed. */
const places = [
  ['301', '', '华东运营中心'],
  ['302', '301', '昆山营业部'],
  ['303', '301', '太仓港营业部'],
  ['304', '301', '无锡营业部'],
  ['305', '302', '陆家水泥仓'],
  ['306', '302', '花桥砂石堆场'],
  ['307', '303', '太仓港三号堆场'],
  ['308', '304', '江阴码头中转站', 'closed'],
  ['311', '', '华中运营中心'],
  ['312', '311', '武汉营业部'],
  ['313', '311', '长沙营业部'],
  ['314', '312', '阳逻港堆场'],
  ['321', '', '集中采购部'],
] as const

/** The organisations of 云栈建材, down to its yards. */
export const seedOrganisations = () =>
  places.map(([id, parentOrgId, orgShortName, closed]): Organisation => ({
    id,
    bizId: `9${id}`,
    parentOrgId,
    parentOrgBizId: parentOrgId && `9${parentOrgId}`,
    orgName: `苏州云栈建材有限公司${orgShortName}`,
    orgShortName,
    deptStatus: closed ? 10 : 20,
  }))

/** All that a small company has. Without it there would be nothing for its addresses and goods to belong to. */
export const headOffice = (companyId: string, companyName: string): Organisation => ({
  id: companyId,
  bizId: `9${companyId}`,
  parentOrgId: '',
  parentOrgBizId: '',
  orgName: `${companyName}总部`,
  orgShortName: '总部',
  deptStatus: 20,
})
