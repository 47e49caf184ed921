import type { PaperLine } from './paper-line'

/** A line as a user reads it. */
export const wordsOf = ({ name, tag, links, refusal, hints = [] }: PaperLine) =>
  [name, tag?.text, ...links.map(link => link && link.text), refusal, ...hints].filter(Boolean).join(' ')
