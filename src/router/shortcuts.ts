import { LOGIN_PAGE } from '@/configs/routes'
import { SHORTCUT_ACTIONS } from '@/configs/shortcuts-action'
import type { LaunchOptions } from '@/kit/app'
import { useTokenStore } from '@/store/token'
import { globalTracker } from '@/utils/track'

/** Whoever starts the app from the menu of its icon begins at that page; a visitor logs in, and then goes home. */
export function followShortcut(launch: LaunchOptions) {
  const id = launch.query.shortcut
  if (!id) return
  const action = SHORTCUT_ACTIONS.find(action => action.id === id)
  if (!action) return console.warn('未知的快捷菜单 action:', id)
  globalTracker.track('cargo_shortcut_Click', { shortcut: action.label })
  launch.path = useTokenStore().isLogin ? action.path : LOGIN_PAGE
}
