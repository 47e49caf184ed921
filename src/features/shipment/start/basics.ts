import { loadDictionary } from '@/features/platform/dictionaries'
import { loadRights } from '@/store/rights'
import { fetchGoodsValidLimitDays } from '../validity/valid-limit'

/** Asked for in one request, before the sections that name these codes show. */
const DICTIONARIES = [
  'freight_payment_method',
  'settlement_weight',
  'pvx_auto_round_type',
  'goods_source_remark',
  'pvx_pack_type',
  'transport_type',
  'settlement_method',
]

/** What every form needs, whatever its template. The tap that leads to one asks before it is here. */
export const loadFormBasics = () =>
  Promise.allSettled([loadRights(), fetchGoodsValidLimitDays(), ...DICTIONARIES.map(loadDictionary)])
