import { slot } from '@/components/filter/rows'

/** The sheet's slot "org" draws it with an `OrgField`. Without one, a list asks for all that the user may see. */
export const orgRow = <Asked>(ask: (orgIds: string[]) => Asked) =>
  slot('org', '所属组织', {
    blank: { orgId: '', orgShortName: '' },
    ask: ({ orgId }) => ask(orgId ? [orgId] : []),
  })
