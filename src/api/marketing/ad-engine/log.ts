import { settings } from '@/configs/settings'

/** Advertising fails in silence: only a test build says what it does. */
export function logAd(level: 'info' | 'warn' | 'error', tag: string, ...details: unknown[]) {
  if (settings.environment !== 'prod') console[level](`[Tarko][${tag}]`, ...details)
}
