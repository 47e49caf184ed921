import { hideLoading, showLoading } from '@/kit/feedback'

/** Keeps the user's hands off the screen until the work has ended, either way. */
export function whileLoading<Result>(title: string, work: Promise<Result>) {
  showLoading(title, { mask: true })
  return work.finally(hideLoading)
}
