import { readdir } from 'node:fs/promises'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'

/** What the files below a folder export as their default; files without a default don't count. */
export async function defaultsOf<Default>(folder: string): Promise<Default[]> {
  const path = join(import.meta.dirname, '..', folder)
  const files = (await readdir(path, { recursive: true })).filter(
    file => file.endsWith('.ts') && !file.endsWith('.test.ts'),
  )
  const modules = await Promise.all(
    files.map(async file => (await import(pathToFileURL(join(path, file)).href)) as { default?: Default }),
  )
  return modules.flatMap(module => (module.default ? [module.default] : []))
}
