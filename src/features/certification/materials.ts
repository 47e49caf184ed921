/*
 * Two constant tables in Chinese, ready to show: which papers a company hands in for each edition,
 * and notes on trustees and carriers. Each paper carries its own icon and requirement, so a reader
 * of EDITION_MATERIALS needs no second lookup. Nothing here is computed later than module load.
 */
import {
  HAND_COIN_FILL_PNG,
  PROFILE_TIP_1_1_PNG,
  PROFILE_TIP_2_2_PNG,
  PROFILE_TIP_3_3_PNG,
  PROFILE_TIP_4_4_PNG,
  PROFILE_TIP_5_5_PNG,
  PROFILE_TIP_6_6_PNG,
  TRUCK_FILL_PNG,
  USER_SEARCH_FILL_PNG,
} from '@/static/remote-pictures'

const paper = (name: string, icon: string, requirement: string) => ({ name, icon, requirement })

/**
 * All three editions hold this same object, so a change made to it at run time would show in each.
 */
const LICENCE = paper('企业营业执照', PROFILE_TIP_1_1_PNG, '需提供有效的营业执照副本扫描件')

/**
 * Papers stand in the order of the arrays. The exemptions, such as for a legal person who acts in
 * person, exist only as words in the requirement texts.
 */
export const EDITION_MATERIALS = [
  {
    edition: '专业版',
    icon: HAND_COIN_FILL_PNG,
    papers: [
      LICENCE,
      paper('法人身份证正反面', PROFILE_TIP_2_2_PNG, '需提供有效的法人身份证正反面'),
      paper(
        '受托人身份证正反面',
        PROFILE_TIP_2_2_PNG,
        '需提供有效的受托人身份证正反面（如当前操作人为法人，无需上传）',
      ),
      paper(
        '授权委托书',
        PROFILE_TIP_3_3_PNG,
        '需提供有效的授权委托书副本扫描件（如当前操作人为法人，无需上传）',
      ),
      paper(
        '道路经营许可证',
        PROFILE_TIP_4_4_PNG,
        '需提供有效的道路经营许可证副本扫描件（若无承接承运业务，无需上传）',
      ),
      paper('企业开户许可证', PROFILE_TIP_5_5_PNG, '需提供有效的企业开户许可证副本扫描件'),
      paper(
        '在线支付确认书',
        PROFILE_TIP_6_6_PNG,
        '需提供有效的在线支付确认书副本扫描件（如需线上支付时上传）',
      ),
    ],
  },
  { edition: '极简版', icon: USER_SEARCH_FILL_PNG, papers: [LICENCE] },
  { edition: '管车版', icon: TRUCK_FILL_PNG, papers: [LICENCE] },
]

export const MATERIAL_NOTES = [
  {
    heading: '受托人权限说明',
    text: '受托人是企业认证通过后拥有企业管理员的权限，可以管理企业员工的账号。企业认证通过后，同时受托人实名手机号也绑定成功，受托人可直接用手机号登录舟衡系统。',
  },
  { heading: '承运商说明', text: '提供承运商相关说明，帮助企业用户了解平台对承运商的要求' },
]
