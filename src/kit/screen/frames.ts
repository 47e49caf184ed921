const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve))

/** Resolves once a whole frame has passed, in which observers have learnt the sizes of what was just drawn. */
export async function afterMeasuring() {
  await nextFrame()
  await nextFrame()
}

/** However often it is asked for, the task runs once, before the next frame is drawn. */
export function oncePerFrame(task: () => void) {
  let isAsked = false
  return () => {
    if (isAsked) return
    isAsked = true
    requestAnimationFrame(() => {
      isAsked = false
      task()
    })
  }
}
