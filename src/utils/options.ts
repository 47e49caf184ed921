/**
 * The first match wins; "-" stands for a value without an item.
 */
export const getDictLabel = (
  items: readonly { dictValue: string; valueName: string }[],
  value: string | undefined,
) => items.find(item => item.dictValue === value)?.valueName ?? '-'
