import { slot } from '@/components/filter/rows'
import type { Employee } from './employees'

/** The sheet's slot "handlers" draws it with a `HandlerField`. */
export const handlersRow = <Asked>(ask: (ids: string[]) => Asked) =>
  slot('handlers', '经办人', {
    blank: { handlers: [] as Employee[] },
    ask: ({ handlers }) => ask(handlers.map(({ id }) => id)),
  })
