/*
 * Checks how editor names follow the interface language and the configuration, and that the
 * version is three numbers joined by points.
 */
import { afterEach, expect, test } from 'vitest'
import { shared } from '../texts/dictionary/shared'
import { addRows, settleLanguage } from '../texts/translate'
import { APP, appName, dataT } from './config'

afterEach(() => settleLanguage('uz'))

test('an editor shows its configured name in the language of the page', () => {
  addRows(shared)
  expect(['doc', 'sheet', 'slides', undefined].map(kind => appName(kind))).toEqual([
    'Kelvara Hujjat',
    'Kelvara Jadval',
    'Kelvara Taqdimot',
    'Kelvara Hujjat',
  ])
  settleLanguage('en')
  expect(appName('sheet')).toBe('Kelvara Sheets')
  // An empty configuration falls back to the built-in name, still translated; a configured
  // sheetName goes before it, as the next line shows.
  expect(appName('sheet', {})).toBe('Kelvara Sheets')
  expect(appName('sheet', { sheetName: 'Hisob' })).toBe('Hisob')
  expect(dataT('')).toBe('')
})

test('the version has the form that update checks compare', () => {
  expect(APP.version).toMatch(/^\d+\.\d+\.\d+$/)
})
