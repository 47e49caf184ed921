import { computed, toValue, type MaybeRefOrGetter, type Ref } from 'vue'

const ALL = { label: '全部', value: 'all' }

/** Each tab stands for one status of the filter. Any other choice of statuses shows as "全部". */
export function useStatusTab<Filter extends { goodsStatusList: string[] }>(
  filter: Ref<Filter>,
  statuses: MaybeRefOrGetter<{ label: string; value: string }[]>,
) {
  const tabs = computed(() => [ALL, ...toValue(statuses)])
  const tab = computed({
    get: () => (tabs.value.find(({ value }) => value === filter.value.goodsStatusList.join()) ?? ALL).value,
    set: value => (filter.value = { ...filter.value, goodsStatusList: value === ALL.value ? [] : [value] }),
  })
  return { tabs, tab }
}
