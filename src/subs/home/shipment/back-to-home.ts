import { HOME_PAGE } from '@/configs/routes'
import { switchTab } from '@/kit/pages'

/** The classic home goes on with the draft, and its "下一步" leads back here. */
export const backToHome = () => switchTab(HOME_PAGE)
