import * as P from './remote-pictures'

const icons = new Map([
  ['ABC', P.BANK_LIST_ABC_PNG],
  ['BCCB', P.BANK_LIST_BCCB_PNG],
  ['BOC', P.BANK_LIST_BOC_PNG],
  ['BOCO', P.BANK_LIST_BOCO_PNG],
  ['CCB', P.BANK_LIST_CCB_PNG],
  ['CEB', P.BANK_LIST_CEB_PNG],
  ['CGB', P.BANK_LIST_CGB_PNG],
  ['CIB', P.BANK_LIST_CIB_PNG],
  ['CMBCHINA', P.BANK_LIST_CMBCHINA_PNG],
  ['CZ', P.BANK_LIST_CZ_PNG],
  ['ECITIC', P.BANK_LIST_ECITIC_PNG],
  ['EGB', P.BANK_LIST_EGB_PNG],
  ['HXB', P.BANK_LIST_HXB_PNG],
  ['ICBC', P.BANK_LIST_ICBC_PNG],
  ['PSBC', P.BANK_LIST_PSBC_PNG],
  ['SHYH', P.BANK_LIST_SHYH_PNG],
  ['SPDB', P.BANK_LIST_SPDB_PNG],
  ['TJYH', P.BANK_LIST_TJYH_PNG],
])

/** The icon of a bank card; cards of other banks, or of none, show the card network's. */
export const bankIcon = (code?: string | null) => icons.get(code ?? '') ?? P.BANK_LIST_UNIONPAY_PNG
