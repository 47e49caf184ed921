/*
 * Checks the comparison of version numbers first, then the choice of an upgrade that builds on it.
 * The second table changes a few fields of a usual situation per row and compares just the way of
 * upgrading, where undefined means that nothing is offered.
 */
import { expect, test } from 'vitest'
import { isNewerVersion } from '@/kit/release/newer-version'
import { chooseUpgrade } from './choose-upgrade'

// Parts count as numbers, not as text: 100 comes after 97, '1.02' equals '1.2', and '1.010' is
// newer than '1.2' since 10 is more than 2. A missing part counts as 0, so '1.0.0' isn't newer
// than '1.0'.
test.each([
  ['1.0.97', '1.0.98', true],
  ['1.0.97', '1.0.97', false],
  ['1.0.97', '1.0.100', true],
  ['1.0.100', '1.0.97', false],
  ['1.0.1', '1.1', true],
  ['1.0', '1.0.1', true],
  ['1.0', '1.0.0', false],
  ['1.2', '1.02', false],
  ['1.2', '1.010', true],
  ['V1.0.97', ' v 1.0.98', true],
  ['1.0.97', '', false],
  ['', '1.0.97', false],
  ['1.0.97', 'latest', false],
])('beside %j, %j is newer: %s', (current, candidate, isNewer) => {
  // The candidate goes first here, the other way round from the table's columns.
  expect(isNewerVersion(candidate, current)).toBe(isNewer)
})

const full = { appVersion: '1.0.98', appResourceUrl: 'https://files/app.apk', upgradeType: 10 }
/**
 * The type is a text here and a number in the full package, as codes must match in either form.
 * With type 10 the build's address is ignored, which leaves an optional upgrade without any
 * package.
 */
const build = { appVersion: '1.0.98', appWgtResourceUrl: 'https://app/', upgradeType: '20' }
const forced = 1
const optional = 2

test.each([
  ['a full package is offered', { checkResult: optional, newest: full }, 'dialog'],
  ['a new build comes without asking', { checkResult: optional, newest: build }, 'silent'],
  ['so it does on an iPhone', { checkResult: optional, newest: build, platform: 'ios' }, 'silent'],
  ['which gets all else from its store', { checkResult: optional, newest: full, platform: 'ios' }, 'store'],
  ['a forced build is told of', { checkResult: forced, newest: build }, 'dialog'],
  ['no upgrade is due', { checkResult: 0, newest: full }, undefined],
  ['there is no record', { checkResult: forced, newest: null }, undefined],
  ['there is no version', { checkResult: forced, newest: { ...full, appVersion: '1.0.0' } }, undefined],
  ['there is no package', { checkResult: optional, newest: { appVersion: '1.0.98' } }, undefined],
  ['a build that may not be installed as one', { newest: { ...build, upgradeType: 10 } }, undefined],
  ['it runs already', { checkResult: forced, newest: full, running: '1.0.98' }, undefined],
  ['a newer one runs', { checkResult: optional, newest: build, running: '1.0.99' }, undefined],
  ['it was declined', { checkResult: optional, newest: full, declined: '1.0.98' }, undefined],
  ['an older one was declined', { checkResult: optional, newest: full, declined: '1.0.97' }, 'dialog'],
  ['it was declined, and is forced now', { checkResult: forced, newest: full, declined: '1.0.98' }, 'dialog'],
] as const)('%s', (_, situation, way) => {
  // The row is spread last, so its fields win over these. By default 1.0.97 runs on Android and
  // nothing was declined, which makes 1.0.98 newer unless a row says otherwise.
  const usual = { checkResult: optional, platform: 'android', running: '1.0.97', declined: '' } as const
  expect(chooseUpgrade({ ...usual, ...situation })?.way).toBe(way)
})
