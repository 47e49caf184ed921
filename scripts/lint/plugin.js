import { join, relative, sep } from 'node:path'
import { objection } from './house.js'
import { secondWayToTell } from './notices.js'

const ROOT = join(import.meta.dirname, '../..')

const fileOf = context => relative(ROOT, context.filename).replaceAll(sep, '/')

/** Refuses an import from a floor above, a later subject, another page, or a folder that leans on this one. */
const imports = {
  create(context) {
    const file = fileOf(context)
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

/** Refuses Vant's toasts, notifications and dialogs, and a hand on the toast that shows. */
const oneToast = {
  create: context => ({
    ImportDeclaration({ source, specifiers }) {
      for (const node of specifiers) {
        const message = secondWayToTell(fileOf(context), source.value, node.imported?.name ?? 'default')
        if (message) context.report({ node, message })
      }
    },
  }),
}

export default { meta: { name: 'house' }, rules: { imports, 'one-toast': oneToast } }
