/*
 * Guards the joined release list against gaps, wrong order and a first entry that differs from the
 * configured version and build date.
 */
import { expect, test } from 'vitest'
import { APP } from '../../shell/start/config'
import { changelog } from './changelog'

test('the history begins with the running release and misses none', () => {
  expect(changelog[0]).toMatchObject({ version: APP.version, date: APP.buildDate })
  // Versions are computed from the length: with 27 entries, index 0 must be 1.0.26 and index 26
  // must be 1.0.0. One release left out or listed twice shifts the numbers and fails.
  expect(changelog.map(({ version }) => version)).toEqual(
    changelog.map((_, at) => `1.0.${changelog.length - 1 - at}`),
  )
  const dates = changelog.map(({ date }) => date)
  // Dates in the form YYYY-MM-DD sort rightly as text, and equal days may stand side by side. The
  // copy matters, because sort and reverse change their array in place, and dates would otherwise
  // be compared with itself.
  expect(dates).toEqual([...dates].sort().reverse())
})
