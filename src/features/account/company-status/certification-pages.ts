import { PROFILE_PAGE, SELECT_ACCOUNT_PAGE } from '@/configs/routes'
import { identityPage } from '../pages'
import { PAPERS } from '../papers'

/** Here people choose their account and put their papers in order, which nothing may keep them from. */
const CERTIFICATION_PAGES: string[] = [
  ...Object.values(PAPERS).map(({ page }) => page.path),
  PROFILE_PAGE,
  SELECT_ACCOUNT_PAGE,
  identityPage.path,
  '/subs/user/business-records/index',
]

export const isCertificationPage = ({ route }: { route: string }) => CERTIFICATION_PAGES.includes(`/${route}`)
