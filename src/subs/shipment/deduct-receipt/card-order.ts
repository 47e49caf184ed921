// Each company keeps its own order of the cards.
import { queryFuncConfig, saveFuncConfig, type FuncConfigItem } from '@/api/shipment/templates'
import { TERM_NAMES, TERMS, type TermName } from '@/features/shipment/terms/table'
import { isSameCode } from '@/utils/text'

export interface DeductCard {
  key: TermName
  title: string
}

const funcModuleCode = '10'
const CODES: Record<TermName, string> = {
  zeroRounding: '10',
  lossDeductible: '20',
  fixDet: '30',
  receipt: '40',
}

/** All four: those that are stored, then the others. */
export function mergeDeductCardOrder(stored: FuncConfigItem[]): DeductCard[] {
  const sorted = [...stored].sort((one, other) => one.sortNo - other.sortNo)
  return TERM_NAMES.map(key => {
    const index = sorted.findIndex(({ funcCfgType }) => isSameCode(funcCfgType, CODES[key]))
    const title = sorted[index]?.funcModuleName || `${TERMS[key].label}配置`
    return { card: { key, title }, rank: index < 0 ? sorted.length : index }
  })
    .sort((one, other) => one.rank - other.rank)
    .map(({ card }) => card)
}

/** Those that this form doesn't show keep their places. */
export function withShownOrder(all: DeductCard[], shown: DeductCard[]) {
  const waiting = [...shown]
  return all.map(card => (shown.some(({ key }) => key === card.key) ? waiting.shift()! : card))
}

/** The usual order when the company's can't be had. */
export async function loadDeductCardOrder() {
  try {
    return mergeDeductCardOrder((await queryFuncConfig({ funcModuleCode })).model ?? [])
  } catch (error) {
    console.error('[deduct-receipt] queryFuncConfig failed', error)
    return mergeDeductCardOrder([])
  }
}

/** On the side: the terms hold whether or not this works. */
export function saveDeductCardOrder(cards: DeductCard[]) {
  const funcList = cards.map(({ key, title }, index) => ({
    funcModuleName: title,
    funcCfgType: CODES[key],
    sortNo: index + 1,
  }))
  saveFuncConfig({ funcModuleCode, funcList }).catch(error =>
    console.error('[deduct-receipt] saveFuncConfig failed', error),
  )
}
