import { hideLoading, showLoading } from '@/kit/feedback'

/** Blocks the screen until the work has succeeded or failed. */
export function whileLoading<Result>(title: string, work: Promise<Result>) {
  showLoading(title, { mask: true })
  return work.finally(hideLoading)
}
