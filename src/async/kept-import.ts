/**
 * Imports once, and again only after a failure. A browser answers each `import()` in a later task, even for code that
 * it has: whoever awaits one stands behind the drawing of a whole page.
 */
export function keptImport<Module>(load: () => Promise<Module>) {
  let kept: Promise<Module> | undefined
  return () =>
    (kept ??= load().catch((error: unknown) => {
      kept = undefined
      throw error
    }))
}
