/** For figures that come without the company's own pricing types. */
export const UNIT_NAMES: Partial<Record<string, string>> = {
  '10': '吨',
  '20': '柜',
  '30': '车',
  '40': '方',
  '50': '节',
  '60': '公斤',
  '70': '根',
  '80': '件',
  '110': '箱',
}
