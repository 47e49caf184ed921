import { pageQueryLocInst } from '@/api/places/contacts'
import { latest } from '@/async/latest'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import type { Address } from '../address/address'
import { unitChooser } from '../address/choosers'
import { unitsPage } from '../pages'

/** The company's unit of exactly this name; the id is '' when it has none, or they can't be had. */
export async function matchRecvSendLocInst(text: string) {
  const name = text.trim()
  const companyId = ownCompanyId()
  if (!name || !companyId) return { id: '', name }
  const page = { currentPage: 1, pageLength: 50, countTotal: false }
  const answer = await pageQueryLocInst({ ...page, filterModel: { companyId, name } }).catch(error =>
    console.warn('匹配收发货单位失败:', error),
  )
  return { id: asText(answer?.model?.find(unit => asText(unit.name) === name)?.id), name }
}

/** Gives an address its unit: from the company's list, or by a pasted name. */
export function useUnitChoice(address: Address) {
  function setUnit({ id, name }: { id: string; name: string }) {
    address.unitId = asText(id)
    address.unitName = name
  }
  const match = latest(matchRecvSendLocInst, setUnit)

  async function chooseUnit({ hideAdd = false } = {}) {
    const unit = await unitChooser.ask(
      unitsPage.address({ mode: 'select', hideAdd: hideAdd ? 1 : undefined }),
    )
    if (!unit) return
    match.forget()
    setUnit(unit)
  }

  return { chooseUnit, matchUnit: match.run }
}
