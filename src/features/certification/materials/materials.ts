/*
 * Two variants of the same three editions, which differ only in the professional papers given to
 * editionsWith. Papers are keyed by their Chinese name, and that name also finds the picture in
 * PAPER_PICTURES, so a renamed paper must change in both places.
 */
import * as P from '@/static/remote-pictures'

/** What a company of each edition must hand in: the papers, and what each must show. */
export interface Edition {
  name: string
  picture: string
  papers: Record<string, string>
}

const licence = { 企业营业执照: '需提供有效的营业执照副本扫描件' }

/**
 * The licence is spread first, so it stays the first key of the professional papers.
 */
const editionsWith = (professional: Record<string, string>): Edition[] => [
  { name: '专业版', picture: P.HAND_COIN_FILL_PNG, papers: { ...licence, ...professional } },
  { name: '极简版', picture: P.USER_SEARCH_FILL_PNG, papers: licence },
  { name: '管车版', picture: P.TRUCK_FILL_PNG, papers: licence },
]

export const PAPER_PICTURES: Record<string, string | undefined> = {
  企业营业执照: P.PROFILE_TIP_1_1_PNG,
  法人身份证正反面: P.PROFILE_TIP_2_2_PNG,
  受托人身份证正反面: P.PROFILE_TIP_2_2_PNG,
  授权委托书: P.PROFILE_TIP_3_3_PNG,
  道路经营许可证: P.PROFILE_TIP_4_4_PNG,
  企业开户许可证: P.PROFILE_TIP_5_5_PNG,
  在线支付确认书: P.PROFILE_TIP_6_6_PNG,
}

/**
 * This variant states when a paper may be left out, and has no 企业开户许可证, which RECORD_EDITIONS does
 * ask for.
 */
export const PROFILE_EDITIONS = editionsWith({
  法人身份证正反面: '需提供有效的法人身份证正反面',
  受托人身份证正反面: '需提供有效的受托人身份证正反面（如当前操作人为法人，无需上传）',
  授权委托书: '需提供有效的授权委托书副本扫描件（如当前操作人为法人，无需上传）',
  道路经营许可证: '需提供有效的道路经营许可证副本扫描件（若无承接承运业务，无需上传）',
  在线支付确认书: '需提供有效的在线支付确认书副本扫描件（如需线上支付时上传）',
})

export const RECORD_EDITIONS = editionsWith({
  法人身份证正反面: '需提供有效的法人身份证正反面',
  受托人身份证正反面: '需提供有效的受托人身份证正反面',
  授权委托书: '需提供有效的授权委托书副本扫描件',
  道路经营许可证: '需提供有效的道路经营许可证副本扫描件',
  企业开户许可证: '需提供有效的企业开户许可证副本扫描件',
  在线支付确认书: '需提供有效的在线支付确认书副本扫描件',
})
