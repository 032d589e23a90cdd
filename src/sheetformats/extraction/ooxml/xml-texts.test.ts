/*
 * Checks which text sharedTexts gives for each item, when it keeps the parts, and that damaged
 * lists don't stall it.
 */
import { expect, test } from 'vitest'
import { sharedTexts } from './xml-texts'

// Escapes are undone once: _x005F_ becomes an underscore, and the x000D_ behind it then stays as
// plain text.
test.each([
  ['<r><t xml:space="preserve"/></r><r><rPr><b/></rPr><t>Jami</t></r>', 'Jami'],
  ['<t>漢</t><rPh sb="0" eb="1"><t>kan</t></rPh>', '漢'],
  ['<t>_x005F_x000D_ &amp;lt;</t>', '_x000D_ &lt;'],
])('a shared text says what is seen of it: %s', (xml, text) => {
  expect(sharedTexts(`<sst><si/><si>${xml}</si></sst>`)).toMatchObject([{ text: '' }, { text }])
})

test('the parts of a text are told without the prefixes of their file', () => {
  const text = '<x:r><x:rPr><x:b/></x:rPr><x:t xml:space="preserve">Jami </x:t></x:r>'
  const parts = '<r><rPr><b/></rPr><t xml:space="preserve">Jami </t></r>'
  expect(sharedTexts(`<x:sst><x:si>${text}</x:si></x:sst>`)).toEqual([{ text: 'Jami ', parts }])
})

// So many openings without an end would take far too long if each were searched to the end of the
// text.
test.each(['<si><t>a', '<si/><si><r/><rPh sb="0">'])('texts without an end end at once: %s', text => {
  expect(sharedTexts(`<sst>${text.repeat(200_000)}</si></sst>`).length).toBeGreaterThan(0)
})
