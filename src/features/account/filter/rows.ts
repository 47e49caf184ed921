// Whose records a list shows. `RecordFilterSheet` draws these rows.
import { slot } from '@/components/filter/rows'
import type { Employee } from '../handlers/employees'

/** `handlers` is missing in lists that have none. */
export interface RecordFilter {
  orgId: string
  orgShortName: string
  handlers?: Employee[]
}

/** Without an organisation, a list asks for all that the user may see. */
export const orgRow = <Asked>(ask: (orgIds: string[]) => Asked) =>
  slot('org', '所属组织', {
    blank: { orgId: '', orgShortName: '' },
    ask: ({ orgId }) => ask(orgId ? [orgId] : []),
  })

export const handlersRow = <Asked>(ask: (ids: string[]) => Asked) =>
  slot('handlers', '经办人', {
    blank: { handlers: [] as Employee[] },
    ask: ({ handlers }) => ask(handlers.map(({ id }) => id)),
  })
