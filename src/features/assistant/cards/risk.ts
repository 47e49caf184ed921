/*
 * Finds the risk level in a text, either as a tone for display or as the whole level.
 */
import type { Tone } from '@/configs/codes'

/**
 * The first match wins, so a text that names several levels gets the highest.
 */
const LEVELS: { name: string; fits: RegExp; tone: Tone }[] = [
  { name: '高风险', fits: /高风险|high/i, tone: 'danger' },
  { name: '中风险', fits: /中风险|medium|mid/i, tone: 'brand' },
  { name: '低风险', fits: /低风险|low/i, tone: 'link' },
]

export const riskToneOf = (level: string) => LEVELS.find(({ fits }) => fits.test(level))?.tone ?? 'quiet'

/** The level that a warning's text names. */
export const riskNamedIn = (text: string) => LEVELS.find(({ name }) => text.includes(name))
