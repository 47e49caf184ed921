import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { tmpdir } from 'node:os'
import { extname, join, relative, sep } from 'node:path'
import { gzipSync } from 'node:zlib'

const ROOT = join(import.meta.dirname, '..')
const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.webmanifest': 'application/manifest+json',
  '.png': 'image/png',
  '.woff2': 'font/woff2',
}
const PACKED = new Set(['.png', '.woff2'])
/** What any server of the app should send: nobody else frames it, and a file is what its type says. */
const SAFETY = {
  'content-security-policy': "frame-ancestors 'self'",
  'x-content-type-options': 'nosniff',
}

/** Serves what a build has written. Read and compressed once, so that a later build changes nothing here. */
export function builtFiles(folder = join(ROOT, 'dist')) {
  const entries = readdirSync(folder, { recursive: true, withFileTypes: true }).filter(entry =>
    entry.isFile(),
  )
  const files = new Map(
    entries.map(({ parentPath, name }) => {
      const file = join(parentPath, name)
      const path = `/${relative(folder, file).replaceAll(sep, '/')}`
      const isPacked = PACKED.has(extname(name))
      const headers = {
        ...SAFETY,
        'content-type': TYPES[extname(name)] ?? 'application/octet-stream',
        'cache-control': path.startsWith('/assets/') ? 'max-age=31536000, immutable' : 'no-cache',
        ...(!isPacked && { 'content-encoding': 'gzip' }),
      }
      const content = readFileSync(file)
      return [path, { headers, body: isPacked ? content : gzipSync(content) }]
    }),
  )

  return (request: IncomingMessage, response: ServerResponse, next: () => void) => {
    const { pathname } = new URL(request.url ?? '/', 'http://app')
    const file = files.get(pathname === '/' ? '/index.html' : pathname)
    if (!file) return next()
    response.writeHead(200, { ...file.headers, 'content-length': file.body.length }).end(file.body)
  }
}

/** Builds the sources as they are now, and serves that. Nothing stays on the disk. */
export async function newlyBuiltFiles(define?: Record<string, string>) {
  const { build } = await import('vite')
  const outDir = mkdtempSync(join(tmpdir(), 'app-'))
  try {
    await build({ root: ROOT, define, logLevel: 'warn', build: { outDir, emptyOutDir: true } })
    return builtFiles(outDir)
  } finally {
    rmSync(outDir, { recursive: true })
  }
}
