/** Who can log in to the sandbox. The terminal and the README print this table. */
export const demoAccounts = [
  {
    account: '13800000001',
    password: 'owner123',
    goodFor: 'administrator of a certified company, employee of two others',
  },
  { account: 'owner', password: 'owner123', goodFor: 'the same administrator, straight into the company' },
  { account: 'classic', password: 'owner123', goodFor: 'administrator of a company with the classic home' },
  { account: '13800000002', password: 'staff123', goodFor: 'employee who sees neither orders nor receiving' },
  {
    account: '13800000003',
    password: 'staff123',
    goodFor: 'employee who sees all and may cancel waybills, not edit them',
  },
  { account: '13800000004', password: 'person123', goodFor: 'personal shipper, with the simple home' },
  { account: '13800000005', password: 'person123', goodFor: 'new user, not certified' },
  { account: '13800000006', password: 'person123', goodFor: 'user who has applied to delete the account' },
  {
    account: '13800000007',
    password: 'owner123',
    goodFor: 'administrator whose business licence was refused',
  },
  {
    account: '13800000008',
    password: 'owner123',
    goodFor: 'administrator whose road permit is about to expire',
  },
  {
    account: 'newcomer',
    password: 'staff123',
    goodFor: 'employee without a person: the login asks for a phone number',
  },
]

/** This phone number belonged to an account that is deleted: an SMS code registers it anew. */
export const cancelledPhone = '13800000009'

/** The SMS code is always the first of these, the picture code always shows the second. */
export const fixedCodes = { sms: '123456', picture: '8888' }
