export const findOptionByValue = <Option extends { value: unknown }>(
  options: readonly Option[],
  value: Option['value'] | undefined,
) => options.find(option => option.value === value)

export const getDictLabel = (
  items: readonly { dictValue: string; valueName: string }[],
  value: string | undefined,
) => items.find(item => item.dictValue === value)?.valueName ?? '-'
