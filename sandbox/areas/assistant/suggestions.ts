/*
 * Picks the assistant's opening questions and the follow-ups to an answer, mostly from the
 * EXAMPLES table. The GET route keeps no memory of what it has shown, so the caller has to send
 * the ids already seen in `exclude`, separated by commas. The POST route only adds the reported
 * events to the shared world.
 */
import { randomUUID } from 'node:crypto'
import type { FollowUpBatch } from '../../../src/api/assistant/chat-types'
import type {
  Introduction,
  OpeningSuggestions,
  SuggestionEvent,
} from '../../../src/api/assistant/suggestions'
import { wrapped, type GatewayRoutes } from './envelope'
import { EXAMPLES } from './questions'

const AT_A_TIME = 3
const ABOUT_WAYBILLS = /运单|运输|运费|到哪/

const INTRO: Introduction = {
  segments: [
    { type: 'text', text: '发货、查货源、盯运单、算运费，都可以问我。先来一份' },
    { type: 'actionText', text: '运输简报', action: { message: '给我一份运输简报' } },
    { type: 'text', text: '？' },
  ],
}

/** Those that an answer names, or else the ones that follow the question in the table. */
export function followUpsTo(asked: string, named?: string[]): FollowUpBatch {
  // An unknown question gives -1, so the first slice is the whole table and its first two entries
  // are used. The last of five has place 4: the first slice is empty and the choice wraps round to
  // entries 0 and 1.
  const place = EXAMPLES.findIndex(({ text }) => text === asked)
  const others = [...EXAMPLES.slice(place + 1), ...EXAMPLES.slice(0, Math.max(0, place))].slice(0, 2)
  // An empty `named` gives an empty batch, since `??` falls back only when there is no list.
  const questions = named?.map((text, index) => ({ questionId: `follow_up_${index + 1}`, text })) ?? others
  return { impressionId: randomUUID(), source: 'FOLLOWUP', questions }
}

export const suggestionRoutes: GatewayRoutes = (app, world) => {
  app.get('/suggestions', ({ req, json }) => {
    const { pageCode, exclude = '' } = req.query()
    const unseen = EXAMPLES.filter(({ questionId }) => !exclude.split(',').includes(questionId)).filter(
      ({ text }) => pageCode !== 'WAYBILL_MANAGEMENT' || ABOUT_WAYBILLS.test(text),
    )
    // Seven unseen questions give ceil(7 / 3) - 1 = 2 further refreshes; with none left, Math.max
    // turns -1 into 0.
    const suggestions: OpeningSuggestions = {
      intro: INTRO,
      questions: unseen.slice(0, AT_A_TIME),
      impressionId: randomUUID(),
      refreshLeft: Math.max(0, Math.ceil(unseen.length / AT_A_TIME) - 1),
    }
    return json<object>(wrapped(suggestions))
  })

  app.post('/suggestions/events', async ({ req, json }) => {
    const { events } = await req.json<{ events: SuggestionEvent[] }>()
    world.recorded.push({ path: req.path, query: req.query(), body: events })
    return json(wrapped(true))
  })
}
