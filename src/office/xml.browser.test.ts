/*
 * Checks that parseXml gives undefined for a DOCTYPE that declares an entity, also behind
 * comments, brackets or control characters, and still parses one that declares none.
 */
import { expect, test } from 'vitest'
import { parseXml } from './parse-xml'

const BOMB = '<!DOCTYPE a [<!ENTITY b "bbb">]><a>&b;</a>'

test.each([
  ['at once', BOMB],
  ['behind long comments and instructions', `<?xml version="1.0"?><!--${'<!-'.repeat(9000)}--> <?b?>${BOMB}`],
  ['behind a name with a bracket', BOMB.replace('a [', 'a SYSTEM ">" [')],
  ['once control characters are gone', BOMB.replace('<!D', '<\u0001!D')],
])('a part that declares entities %s is refused', (_, text) => {
  expect(parseXml(text)).toBeUndefined()
})

test('a declaration without entities is none of them', () => {
  // The bracket stands in the content, so a plain search for "[" would refuse this part wrongly.
  expect(parseXml('<!DOCTYPE a PUBLIC "x" "y.dtd"><a>[</a>')?.textContent).toBe('[')
})
