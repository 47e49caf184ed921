import { findBrowser } from '../scripts/browser'

/** Once before all walks: they run side by side, and only one may install a browser. */
export const setup = () => void findBrowser()
