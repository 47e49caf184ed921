/*
 * Offers the colours and types for a new vehicle and finds the first complaint about what was
 * entered.
 */
import { firstComplaint, type Rule } from '@/utils/rules'

/** The fleet has codes of its own, which aren't those of the dictionary "plate_color". */
export const OWN_VEHICLE_PLATE_COLORS = [
  { label: '绿', value: '5' },
  { label: '蓝', value: '1' },
  { label: '黄绿', value: '4' },
  { label: '黄', value: '2' },
  { label: '白', value: '3' },
  { label: '黑', value: '6' },
]

export const OWN_VEHICLE_TYPES = [
  { label: '普通货车', value: '1' },
  { label: '厢式货车', value: '2' },
  { label: '罐式货车', value: '3' },
  { label: '平板车', value: '4' },
  { label: '集装箱车', value: '5' },
  { label: '冷藏车', value: '6' },
  { label: '自卸车', value: '7' },
]

/**
 * Seven or eight characters: 苏E8K216 is 苏, a letter, the four 8K21 and a last one, 6, that isn't
 * 挂. The flag i lets a small letter pass, as in 苏e52718D.
 */
const VEHICLE_PLATE = /^[\u4e00-\u9fa5][a-z].{4,5}[^挂]$/i
const TRAILER_PLATE = /^[\u4e00-\u9fa5].{5}挂$/

type NewVehicle = Record<'plateNo' | 'plateColor' | 'carType', string> & { isTrailer: boolean }

/**
 * The order counts: an empty plate fits neither pattern, so the first rule must catch it before
 * the format rules do.
 */
const RULES: Rule<NewVehicle>[] = [
  [({ plateNo }) => !plateNo, '请输入车牌号'],
  [({ plateNo, isTrailer }) => isTrailer && !TRAILER_PLATE.test(plateNo), '挂车牌号格式有误'],
  [({ plateNo, isTrailer }) => !isTrailer && !VEHICLE_PLATE.test(plateNo), '车牌号码格式有误'],
  [({ plateColor }) => !plateColor, '请选择车辆颜色'],
  [({ carType }) => !carType, '请选择车辆类型'],
]

export const vehicleComplaint = (vehicle: NewVehicle) => firstComplaint(RULES, vehicle)
