import { pageLink } from '@/hooks/page-link'

/** `from` "recruit": a campaign's page has opened it. */
export const rewardDetailPage = pageLink<{
  from?: 'recruit' | 'face-result'
  activityId?: string
  activityType?: number
}>('/subs/user/recruit/reward-detail')
