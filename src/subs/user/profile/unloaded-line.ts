import type { PaperLine } from '@/features/profile/papers/paper-line'

/** Stands for a card's heading until what it tells has come. */
export const unloadedLine = (name: string, status: 'loading' | 'loaded' | 'failed'): PaperLine => ({
  name,
  links: [status === 'failed' ? { text: '加载失败，点击重试', action: 'open' } : { text: '加载中' }],
})
