import { effectScope, watch } from 'vue'

/** Resolves as soon as the reactive condition holds. It outlives the component that began to wait. */
export function until(condition: () => unknown): Promise<void> {
  if (condition()) return Promise.resolve()
  const scope = effectScope(true)
  return new Promise(resolve =>
    scope.run(() =>
      watch(condition, holds => {
        if (!holds) return
        scope.stop()
        resolve()
      }),
    ),
  )
}
