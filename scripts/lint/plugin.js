import { join, relative, sep } from 'node:path'
import { objection } from './house.js'

const ROOT = join(import.meta.dirname, '../..')

/** Refuses an import from a floor above, from a later subject, or from another page. */
const imports = {
  create(context) {
    const file = relative(ROOT, context.filename).replaceAll(sep, '/')
    function check({ source, importKind, exportKind }) {
      if (typeof source?.value !== 'string') return
      const message = objection(file, source.value, { isType: (importKind ?? exportKind) === 'type' })
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    }
  },
}

export default { meta: { name: 'house' }, rules: { imports } }
