/*
 * Pins down which versions count as newer and which releases become an offered update, by calling
 * the feed functions with hand-made lists. The app config is replaced by a fixed version and site,
 * so the host that installer addresses are compared with is known. No list is fetched here.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { installerUpdate, isNewer, storeUpdate } from './feed'

vi.mock('../../shell/start/config', () => ({
  APP: { version: '1.0.26', services: { site: 'https://kelvara.example' } },
}))
beforeAll(() => vi.stubGlobal('navigator', { onLine: true }))

// The parts compare as numbers: 26 beats 3, though as text '1.0.3' would come last. '1.0.x' reads
// as 1.0.0, so it is not above 1.0.1.
test.each([
  ['1.1', '1.0.26', true],
  ['1.0.26', '1.0.3', true],
  ['1.0.26', '1.0.26', false],
  ['1.0.x', '1.0.1', false],
])('%s is newer than %s: %s', (version, than, newer) => {
  expect(isNewer(version, than)).toBe(newer)
})

const apk = {
  version: '1.0.27',
  versionCode: 127,
  url: 'https://kelvara.example/dl/kelvara-1.0.27.apk',
  sha512: 'ab',
  size: 5,
}

// The installed app is 1.0.26 with code 126, so the same version with code 127 still counts as an
// update.
test.each([
  ['a newer one', apk, true],
  ['another build of the same', { ...apk, version: '1.0.26' }, true],
  ['the installed build', { ...apk, version: '1.0.26', versionCode: 126 }, false],
  ['one from elsewhere', { ...apk, url: 'https://evil.example/dl/kelvara.apk' }, false],
  ['one behind a user name', { ...apk, url: 'https://kelvara.example@evil.example/dl/kelvara.apk' }, false],
  ['one without protection on the way', { ...apk, url: 'http://kelvara.example/dl/kelvara.apk' }, false],
  ['a page', { ...apk, url: 'https://kelvara.example/dl/' }, false],
  ['one without a digest', { ...apk, sha512: '' }, false],
])('of the installers %s is offered: %s', (_, release, offered) => {
  expect(installerUpdate({ apk: release }, '1.0.26', 126) !== undefined).toBe(offered)
})

test('a release without notes of its own takes those of the whole list, in all their languages', () => {
  const feed = { notes: ['uz'], notes_ru: ['ru'], android: { version: '1.0.27', notes_en: ['en'] } }
  expect(storeUpdate(feed, '1.0.26')).toEqual({
    version: '1.0.27',
    notes: ['uz'],
    notes_ru: ['ru'],
    date: '',
  })
})
