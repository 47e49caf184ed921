/*
 * Texts and pictures that present the two shipment versions, under the same keys as the versions'
 * rights.
 */
import { PROFESSIONAL_LOGO, SIMPLE_LOGO, THEME_PROFESSIONAL, THEME_SIMPLE } from '@/static/remote-pictures'

export const VERSIONS = {
  simple: { label: '极简版', description: '平台找车，快捷发货', logo: SIMPLE_LOGO, picture: THEME_SIMPLE },
  professional: {
    label: '专业版',
    description: '支持运输专票，适配企业货主',
    logo: PROFESSIONAL_LOGO,
    picture: THEME_PROFESSIONAL,
  },
}
