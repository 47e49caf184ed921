/** A canvas can't read the app's tokens, so the posters have them here. */
export const INK = { strong: '#1d2129', plain: '#4e5969', quiet: '#656e7b', white: '#fff' }
export const BRAND = '#ff7d00'
export const DANGER = '#f53f3f'
export const LINE = '#e5e8ef'

export const SCAN_HINT = '舟衡司机端扫一扫即可接单'
