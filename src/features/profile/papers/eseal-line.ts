/*
 * Turns the state of an electronic seal certificate into a line for the list of papers, named
 * after its scene and with at most one link.
 */
import type { EsealScene } from '@/features/certification/e-seal/agreement'
import { describeCertificate, type EsealCertificate } from '@/features/certification/e-seal/certificates'
import { CertificationRights } from '@/features/certification/rights'
import type { PaperLine } from './paper-line'

export const ESEAL_ENTRIES = {
  personal: { name: '个人电子签', needs: CertificationRights.personalESign },
  enterprise: { name: '企业电子签', needs: CertificationRights.enterpriseESign },
}

export function esealLine(
  scene: EsealScene,
  certificate: EsealCertificate,
  canAuthenticate = true,
): PaperLine {
  const { action: text, ...told } = describeCertificate(certificate)
  // The certificate's action becomes the link's text; the link is false when that is '' or the
  // user can't authenticate.
  return {
    ...told,
    name: ESEAL_ENTRIES[scene].name,
    links: [canAuthenticate && text !== '' && { text, action: 'open' }],
  }
}
