import * as P from '@/static/remote-pictures'
import type { GuideName } from './useNoviceGuide'

interface Step {
  resourceUrl: string
  /** How far the picture is scrolled, in rpx. */
  top: number
  /** Where the buttons keep clear of what the picture points at, in rpx from the screen's edge. */
  buttons: { top: number } | { bottom: number }
}

const END = 9999

export const NOVICE_GUIDE_STEPS: Record<GuideName, Step[]> = {
  ship: [
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP1_PNG, top: 0, buttons: { top: 200 } },
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP2_PNG, top: 0, buttons: { top: 950 } },
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP3_PNG, top: 900, buttons: { bottom: 450 } },
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP4_PNG, top: END, buttons: { bottom: 200 } },
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP5_PNG, top: END, buttons: { bottom: 400 } },
    { resourceUrl: P.NEW_GUIDE_SHIP_STEP6_PNG, top: END, buttons: { bottom: 600 } },
  ],
  my: [
    { resourceUrl: P.NEW_GUIDE_MY_STEP1_PNG, top: 0, buttons: { top: 200 } },
    { resourceUrl: P.NEW_GUIDE_MY_STEP2_PNG, top: 0, buttons: { top: 300 } },
    { resourceUrl: P.NEW_GUIDE_MY_STEP3_PNG, top: END, buttons: { bottom: 330 } },
    { resourceUrl: P.NEW_GUIDE_MY_STEP4_PNG, top: END, buttons: { bottom: 150 } },
  ],
}
