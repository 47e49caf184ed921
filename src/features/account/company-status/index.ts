/** What the platform's word on a company's papers and wallet means for its people. */
export { isCertificationPage } from './certification-pages'
export { findMissingPaper, isLicenceApproved, type MissingPaper } from './missing-papers'
export { describeWallet, type WalletProblem } from './wallet'
