/** Makes layout units (750 to the phone's width) readable to a browser: "24rpx" → "calc(24 * var(--rpx))". */
export const withLayoutUnits = (style: string) =>
  style.replace(/(-?\d*\.?\d+)rpx\b/g, 'calc($1 * var(--rpx))')
