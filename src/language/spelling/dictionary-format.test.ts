/*
 * Checks the dictionary's text form both ways: a small dictionary is written, compared line by
 * line and read back with its forms put off, while the other tests read damaged text, read in
 * slices and reorder flags.
 */
import { expect, test } from 'vitest'
import {
  bitsToFlags,
  F,
  flagsToBits,
  newParseState,
  parseDict,
  parseForms,
  parseStep,
  serializeDict,
} from './dictionary-format'

const small = serializeDict(
  { ver: '2 a' },
  [
    ['kitob', 'N', 8],
    ['kitobchi', 'N', 4.7],
    ['kitobxona', 'N', 20],
  ],
  [['kitoblar', 9]],
)

test('words are written with the letters they share', () => {
  expect(serializeDict({ ver: '2 a' }, [])).toBe('#KELVARA-IMLO 1 ver=2_a\n')
  // kitobchi shares five letters with kitob, hence the 5. 4.7 is floored to 4, and 20 is capped at
  // 15, written f. The forms start again from 0.
  expect(small.split('\n').slice(1)).toEqual([
    '0kitob\tN8',
    '5chi\tN4',
    '5xona\tNf',
    '#F',
    '0kitoblar\t9',
    '',
  ])
})

test('what was written is read back, the forms when they are needed', () => {
  const read = parseDict(small, true)
  expect(read).toMatchObject({
    header: { ver: '2_a' },
    stems: ['kitob', 'kitobchi', 'kitobxona'],
    vals: [8, 4, 15].map(frequency => F.N + frequency * 4096),
    forms: [],
    formsText: '0kitoblar\t9\n',
  })
  expect(parseForms(read)).toMatchObject({ forms: ['kitoblar'], fvals: [9], formsText: null })
})

test('a damaged line costs that line', () => {
  // X is no flag and drops out, a lone 5 repeats kitob, and ? counts as frequency 0. "#F " with
  // its trailing space opens no form section, so uy stays a stem.
  const text = '#KELVARA-IMLO 1 =x y ver=1\n0kitob\tNX8\n# a remark\n5\n5lar\n\n0maktab\tN?\n#F \n0uy\t5'
  const read = parseDict(text)
  expect(read.header).toEqual({ ver: '1' })
  expect(read.stems).toEqual(['kitob', 'kitob', 'kitoblar', 'maktab', 'uy'])
  expect(read.vals).toEqual([F.N + 8 * 4096, 0, 0, F.N, 5 * 4096])
})

test('reading in slices gives the same dictionary', () => {
  const words = Array.from({ length: 5000 }, (_, index) => `so${10_000 + index}`)
  const text = serializeDict(
    {},
    words.map(word => [word, 'NK', 3] as const),
    words.map(word => [word, 4] as const),
  )
  const state = newParseState()
  let slices = 1
  while (!parseStep(text, false, state, 0)) slices++
  expect(slices).toBeGreaterThan(4)
  expect(state.dictionary).toEqual(parseDict(text))
})

test('flags have one canonical order', () => {
  expect(bitsToFlags(flagsToBits('PexN'))).toBe('NPe')
})
