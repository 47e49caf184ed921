/*
 * Reads screen insets and the status bar height from the system info; when a read throws, it warns
 * in the console and gives a fallback.
 */
import { getSystemInfo, type Insets, type SystemInfo } from '@/kit/system'

function read<T>(pick: (info: SystemInfo) => T, otherwise: T, complaint: string): T {
  try {
    return pick(getSystemInfo())
  } catch (error) {
    console.warn(complaint, error)
    return otherwise
  }
}

export const getSafeAreaInsets = () =>
  read<Insets | undefined>(info => info.safeAreaInsets, undefined, '获取安全区域边距失败:')

export const getStatusBarHeight = () => read(info => info.statusBarHeight, 0, '获取状态栏高度失败:')

/**
 * Because of `||`, a top inset of 0 also gives way to the status bar height.
 */
export const getSafeAreaTop = () => getSafeAreaInsets()?.top || getStatusBarHeight()

export const getSafeAreaBottom = () => read(info => info.safeAreaInsets.bottom, 0, '获取底部安全区域失败:')
