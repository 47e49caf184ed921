import { computed, shallowRef } from 'vue'

/** The ticked rows of a list, in the order of ticking. `offered` are those that "全选" is about. */
export function useSelection<Row>(keyOf: (row: Row) => unknown, offered: () => Row[]) {
  const rows = shallowRef<Row[]>([])
  const keys = computed(() => new Set(rows.value.map(keyOf)))
  const has = (row: Row) => keys.value.has(keyOf(row))

  function set(some: Row[], isTicked: boolean) {
    const named = new Set(some.map(keyOf))
    rows.value = isTicked
      ? [...rows.value, ...some.filter(row => !has(row))]
      : rows.value.filter(row => !named.has(keyOf(row)))
  }

  return {
    rows,
    has,
    toggle: (row: Row) => set([row], !has(row)),
    clear: () => void (rows.value = []),
    /** The ticked ones as the list has them now, without those that it offers no more. */
    stillOffered: computed(() => [...keys.value].flatMap(key => offered().filter(row => keyOf(row) === key))),
    isAll: computed({
      get: () => offered().length > 0 && offered().every(has),
      set: isTicked => set(offered(), isTicked),
    }),
  }
}
