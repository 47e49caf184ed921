/**
 * Imports once, and again only after a failure. Even for loaded code a browser answers `import()` in a later
 * task, which may have to wait until a whole page is drawn.
 */
export function keptImport<Module>(load: () => Promise<Module>) {
  let kept: Promise<Module> | undefined
  return () =>
    (kept ??= load().catch((error: unknown) => {
      kept = undefined
      throw error
    }))
}
