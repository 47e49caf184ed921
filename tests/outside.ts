import type { FrameLocator } from 'playwright-core'

/** The buttons that only a sandbox has are folded away below its pages. */
export const unfold = (frame: FrameLocator) => frame.getByText('此页由沙盒扮演').tap()
