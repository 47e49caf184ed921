// What can be done with a record: its subject has a table of such rows, and each screen says which of them stand where.
import type { PermissionItem } from '@/api/account/permissions'
import { may, type Right } from '@/store/rights'
import type { Command, Step } from './step'

/** Who looks at the record. A subject adds what else decides. */
export interface Viewer {
  /** The user's own, unless given. */
  permissions?: readonly PermissionItem[]
}

/** Who may do it, and when. */
interface Terms<Item, Looking extends Viewer> {
  /** Without it the action is always offered. */
  when?: (item: Item, viewer: Looking) => unknown
  /** Demanded by a tap. */
  needs?: Right | ((item: Item, viewer: Looking) => Right | undefined)
  /** Whoever lacks the right isn't offered the action. Otherwise they read why not when they tap. */
  isHiddenWithout?: boolean
}

interface Offer<Item, Looking extends Viewer> extends Terms<Item, Looking> {
  text: string | ((item: Item) => string)
}

export interface Action<Item, Looking extends Viewer, Context extends Step, Args extends unknown[] = []>
  extends Offer<Item, Looking>, Pick<Command<Context, Args>, 'run'> {}

const rightTo = <Item, Looking extends Viewer>(
  { needs }: Terms<Item, Looking>,
  item: Item,
  viewer: Looking,
) => (typeof needs === 'function' ? needs(item, viewer) : needs)

export function isOffered<Item, Looking extends Viewer>(
  action: Terms<Item, Looking>,
  item: Item,
  viewer: Looking,
) {
  if (action.when && !action.when(item, viewer)) return false
  if (!action.isHiddenWithout) return true
  const right = rightTo(action, item, viewer)
  return right !== undefined && may(right, viewer.permissions)
}

/** Those of the named actions that are offered, in the same order, as `ActionBar` takes them. */
export const offeredAmong = <Type extends string, Item, Looking extends Viewer>(
  table: Record<Type, Offer<Item, Looking>>,
  types: readonly Type[],
  item: Item,
  viewer: Looking,
) =>
  types
    .filter(type => isOffered(table[type], item, viewer))
    .map(type => {
      const { text } = table[type]
      return { type, text: typeof text === 'string' ? text : text(item) }
    })

/** The command that a tap on an action runs. */
export const commandFor = <Item, Looking extends Viewer, Context extends Step, Args extends unknown[]>(
  action: Omit<Action<Item, Looking, Context, Args>, 'text'>,
  item: Item,
  viewer: Looking,
): Command<Context, Args> => ({ run: action.run, needs: rightTo(action, item, viewer) })
