/*
 * Binds event and page names to trackCertificationEvent, so that callers on the profile pass no
 * more than the extra properties.
 */
import { trackCertificationEvent } from '@/features/certification/tracking'
import type { EventProperties } from '@/utils/track/properties'

const PROFILE = '舟衡货主_个人资料'

/**
 * Calling event sends nothing; it returns the function that does. The constants below are made
 * once at load and send anew with each call, with or without properties.
 */
const event = (name: string, pageName: string) => (more?: EventProperties) =>
  trackCertificationEvent(name, pageName, more)

export const trackPersonalProfileView = event('qhnhz_personal_profile', PROFILE)
export const trackChangePhoneClick = event('cargo_btn_change_phone', '舟衡货主_我的资质-身份证')
export const trackChangeRealnameClick = event('cargo_btn_change_realname', '移动端修改密码页')
export const trackChangePasswordClick = event('cargo_btn_change_password', '移动端新手机号验证码页')
export const trackCreateEnterpriseClick = event('cargo_btn_create_enterprise', PROFILE)
export const trackBizScenarioPopup = event('cargo_biz_scenario_popup', PROFILE)
export const trackBizScenarioConfirm = event('cargo_biz_scenario_popup_confirm', PROFILE)
export const trackAddBusinessScopeClick = event('cargo_btn_add_business_scope', '公司信息页')
export const trackChangeApplySubmit = event('cargo_btn_change_apply_submit', '创建企业记录页')
