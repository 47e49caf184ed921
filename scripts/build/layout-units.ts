import { withLayoutUnits } from '../../src/utils/display/layout-units.ts'

/** Lets every style sheet use rpx. */
export const layoutUnits = {
  postcssPlugin: 'layout-units',
  Declaration(declaration: { value: string }) {
    if (declaration.value.includes('rpx')) declaration.value = withLayoutUnits(declaration.value)
  },
}
