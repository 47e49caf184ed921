const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve))

/** Resolves once a whole frame has passed, in which observers have learnt the sizes of what was just drawn. */
export async function afterMeasuring() {
  await nextFrame()
  await nextFrame()
}
