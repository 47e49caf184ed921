/*
 * Holds the checks for designating drivers, each a condition paired with the text for the user.
 * One set judges a single driver to be assigned again, the other a whole submission, where the
 * target's mode decides which checks apply.
 */
import {
  driverIdentityKey,
  isCertified,
  isPlatformDriver,
  type PickerDriver,
} from '@/features/goods/drivers/picker-drivers'
import type { Rule } from '@/utils/rules'
import type { Target } from './targets'

const NO_PAPERS = '该司机无有效的身份证行驶证，请更换司机'

export const lacksId = (driver: PickerDriver) => !driverIdentityKey(driver)
/** A company is responsible for the papers of its own drivers. */
const lacksPapers = (driver: PickerDriver) => isPlatformDriver(driver) && !isCertified(driver)

export const REASSIGN_RULES: Rule<PickerDriver>[] = [
  [lacksId, '历史司机缺少有效标识，无法再次指派'],
  [lacksPapers, NO_PAPERS],
]

/** `history` is missing until it has come. */
export const SUBMIT_RULES: Rule<{
  /**
   * Only 'create' may be submitted without drivers.
   */
  mode: Target['mode']
  drivers: PickerDriver[]
  /**
   * An empty history counts as loaded, because the rule tests for a missing array, not its length.
   */
  history?: PickerDriver[]
}>[] = [
  [({ drivers }) => drivers.some(lacksId), '存在司机数据异常，请取消后重新选择'],
  [({ drivers }) => drivers.some(lacksPapers), NO_PAPERS],
  [({ mode, drivers }) => mode !== 'create' && !drivers.length, '请选择要指定的司机或点击再次指派'],
  [({ mode, history }) => mode === 'published' && !history, '历史已指派司机尚未加载完成，请重试'],
  [
    ({ mode, history }) => mode === 'published' && history?.some(lacksId),
    '历史司机数据异常，暂时无法安全提交',
  ],
]
