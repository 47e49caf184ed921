/** Here people choose their account and put their papers in order, which nothing may keep them from. */
const CERTIFICATION_PAGES = [
  'subs/user/create-enterprise/index',
  'subs/user/profile/index',
  'subs/user/road-form/index',
  'subs/user/delegation-form/index',
  'subs/user/enterprise-info-form/index',
  'subs/login/identity/index',
  'subs/user/business-records/index',
  'subs/user/select-account/index',
]

export const isCertificationPage = ({ route }: { route: string }) => CERTIFICATION_PAGES.includes(route)
