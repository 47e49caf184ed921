/*
 * Picks the reply to a message. A card that comes back goes to the answer for its action;
 * otherwise the rows are tried in turn, and if none fits, the reply lists the examples. The photo
 * row comes first and the list rows last, because their broad key words also occur in more
 * specific questions.
 */
import { refuse } from '../../answer'
import { CHART_QUESTIONS } from './cards/charts'
import { confirmEntities, INFO_QUESTIONS, PHOTO_QUESTION } from './cards/info'
import { LIST_QUESTIONS, queryPage } from './cards/lists'
import type { Asking, CardAnswer, KnownQuestion, Reply } from './question'
import { TEXT_QUESTIONS } from './text-questions'

/** The first that fits answers. */
const QUESTIONS: KnownQuestion[] = [
  PHOTO_QUESTION,
  ...TEXT_QUESTIONS,
  ...INFO_QUESTIONS,
  ...CHART_QUESTIONS,
  ...LIST_QUESTIONS,
]

/** By the card's `actionId`. */
const CARD_ANSWERS: Record<string, CardAnswer> = {
  QUERY_PAGE: queryPage,
  CONFIRM_RECOGNIZED_ENTITIES: confirmEntities,
}

/**
 * Ids follow the place in the whole table, so rows without an example leave gaps: PHOTO_QUESTION
 * is the first such row, and the ids start at question_2 or later.
 */
export const EXAMPLES = QUESTIONS.flatMap(({ example, tag }, index) =>
  example ? [{ questionId: `question_${index + 1}`, text: example, tag }] : [],
)

const KNOWN_QUESTIONS: Reply = {
  text: [
    '这个问题我还答不上来。沙盒里没有语言模型，我只认得这些问题：\n',
    ...EXAMPLES.map(({ text }) => `- ${text}`),
  ].join('\n'),
}

export function answerTo(asking: Asking): Reply {
  const card = asking.parts.find(part => part.type === 'card')?.card
  // The first card decides alone, and text sent beside it is not matched.
  if (card) return (CARD_ANSWERS[card.actionId] ?? refuse('不支持的卡片操作'))(asking, card)
  const known = QUESTIONS.find(({ fits }) => (fits instanceof RegExp ? fits.test(asking.text) : fits(asking)))
  return known?.answer(asking) ?? KNOWN_QUESTIONS
}
