/** The simple home offers neither special invoices nor offline payment: it leads to the professional edition. */
export interface SimpleHost {
  shipperKind: () => 'personal' | 'enterprise' | undefined
  requestCreateProfessional: (reason: 'invoice' | 'offline-payment') => unknown
  requestSwitchProfessional: () => unknown
}
