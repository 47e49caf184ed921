import { H5SiteType } from '@/configs/h5-sites'
import { getH5BaseUrl } from '@/service'

/** What a user accepts on the page where the network operator confirms their number. */
export const oneClickAgreement = () => ({
  text: '服务协议及隐私政策',
  url: `${getH5BaseUrl(H5SiteType.MATCH_H5)}/app/index.html#/pages/privacy-list/index`,
})
