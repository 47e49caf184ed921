/*
 * Checks which address the web view opens for each kind of query, and that encoded and plain
 * values lead to the same result without being decoded twice.
 */
import { expect, test } from 'vitest'
import { connectClient, type ClientHost } from '@/service'
import { documentAddress } from './document-address'

connectClient({ environment: () => 'prod' } as ClientHost)

/**
 * The %2B reveals a second decoding, which would turn it into a plus sign.
 */
const file = 'https://files.cn/a.pdf?sign=%2B1'
const fileUrl = encodeURIComponent(file)
const name = encodeURIComponent('合同 1')

/**
 * Matches from /pdf/ to the end, so the viewer's host isn't pinned.
 */
const viewer = (page: string) =>
  expect.stringMatching(new RegExp(`/pdf/${page}\\.html\\?url=${fileUrl}&name=${name}$`))

// src wins over signUrl, and signUrl over fileUrl; an address from src also gets no name.
test.each([
  ['an agreement', { fileUrl, name }, viewer('svgPdf')],
  ['a waybill’s paper', { fileUrl, name, from: 'waybill' }, viewer('pdf')],
  ['a name that came as it is', { fileUrl, name: '合同 1' }, viewer('svgPdf')],
  ['a signing page', { signUrl: 'https://s.cn/a', fileUrl, name }, `https://s.cn/a?name=${name}`],
  [
    'a signing page with a query',
    { signUrl: encodeURIComponent('https://s.cn/a?b=%26'), name },
    `https://s.cn/a?b=%26&name=${name}`,
  ],
  [
    'an address of its own',
    { src: 'HTTPS://s.cn/a?b=%26', signUrl: 'https://x.cn', name },
    'HTTPS://s.cn/a?b=%26',
  ],
  ['an encoded address of its own', { src: fileUrl, name }, file],
  ['no document', { fileUrl: '', name }, ''],
  ['no web address', { fileUrl: 'javascript:alert(1)', name }, 'javascript:alert(1)'],
])('%s', (_, query, address) => expect(documentAddress(query)).toEqual(address))
