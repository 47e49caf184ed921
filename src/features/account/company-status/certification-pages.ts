import { PROFILE_PAGE, SELECT_ACCOUNT_PAGE } from '@/configs/routes'
import { identityPage } from '../pages'
import { PAPERS } from '../papers'

/** Where people choose their account and put their papers in order: no check may bar these pages. */
const CERTIFICATION_PAGES: string[] = [
  ...Object.values(PAPERS).map(({ page }) => page.path),
  PROFILE_PAGE,
  SELECT_ACCOUNT_PAGE,
  identityPage.path,
  '/subs/user/business-records/index',
]

export const isCertificationPage = ({ route }: { route: string }) => CERTIFICATION_PAGES.includes(`/${route}`)
