import { useLeave } from '@/hooks/useLeave'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'

/** Which publish form a page serves: the full one or the quick one. */
export type PublishScene = 'professional' | 'simple'

/** Undefined for a scene that the app doesn't know. */
export function parsePublishScene(value?: string): PublishScene | undefined {
  if (!value) return 'professional'
  return value === 'professional' || value === 'simple' ? value : undefined
}

export interface SceneQuery {
  publishScene?: PublishScene
}

/** For the query of a page that is opened from a form. The full form goes without saying. */
export const inScene = (scene: PublishScene): SceneQuery =>
  scene === 'simple' ? { publishScene: scene } : {}

/** The scene that the page was opened for. With an unknown one it closes, and says why. */
export function usePublishScene() {
  const scene = parsePublishScene(usePage().query.publishScene)
  if (!scene) void useLeave()().then(() => toast.show('发货场景参数异常，请重新进入'))
  return scene
}
