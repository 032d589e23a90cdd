/*
 * Checks which splits the analyser offers, and in what order, without any dictionary. The judge
 * here writes down each offer and refuses it, so the search runs through to its end instead of
 * stopping at the first hit.
 */
import { expect, test } from 'vitest'
import { analyze } from './analyse'

/** All that the analyser offers for a word when every split is refused. */
function offers(word: string): string[] {
  const list: string[] = []
  analyze(word, (stem, cls, alternation, inner, tail) => {
    // A whole word has no ending, so trimEnd takes off the blanks left by the empty fields.
    list.push([stem, cls, alternation, inner?.s ?? '', tail].join(' ').trimEnd())
    return false
  })
  return list
}

// Order matters because the first accepted split wins. For oğzi, taking off i leaves oğz, then i,
// u and a are put back in turn.
test.each([
  ['yuragi', ['yuragi W 0', 'yura V 0 gi gi', 'yurag N 0 i i', 'yurak N 2 i i']],
  ['oğzi', ['oğzi W 0', 'oğz N 0 i i', 'oğiz N 3 i i', 'oğuz N 3 i i', 'oğaz N 3 i i']],
  [
    'kitobmi',
    [
      'kitobmi W 0',
      'kitobm N 0 i i',
      'kitobim N 3 i i',
      'kitobum N 3 i i',
      'kitobam N 3 i i',
      'kitob N 0 mi mi',
      'kitob W 0 mi mi',
      'kito V 0 b bmi',
    ],
  ],
  ['saylov', ['saylov W 0', 'sayla V 0 v v', 'say N 0 la lav']],
  ['', [' W 0']],
])('the splits of %s come in their order', (word, splits) => {
  expect(offers(word)).toEqual(splits)
})

test.each([
  ['yozdirmagan', 'yoz V 0 dir dirmagan', true],
  ['yozmadirgan', 'yoz V', false],
  ['kitobchilik', 'kitob N 0 chi chilik', true],
  ['kitobchilikli', 'kitob N', false],
  ['shahrimizdagilarning', 'shahar N 3 imiz imizdagilarning', true],
  ['ŏquvchilarimizdan', 'ŏqi V 0 vchi vchilarimizdan', true],
  ['qilmoqta', 'qil V 0 moq', false],
  ['bŏlmoğimiz', 'bŏl V 0 moğ moğimiz', true],
  ['sŏrayverdi', 'sŏra V 0 yver yverdi', true],
  ['kelsaydi', 'kel V 0 saydi saydi', true],
  ['ŏqiyotib', 'ŏqi V 0 yotib yotib', true],
  ['dadamlarnikida', 'dada N 0 mlar mlarnikida', true],
  ['binomlar', 'bino N', false],
  ['hammangizlar', 'hamma N 0 ngizlar ngizlar', true],
  ['obrŏsizlandi', 'obrŏ N 0 sizla sizlandi', true],
  ["ma'nolilashgan", "ma'no N 0 lila lilashgan", true],
  ['ŏylovchan', 'ŏyla V 0 vchan vchan', true],
  ['boraqol', 'bor V 0 aqol aqol', true],
  ['boraqolsin', 'bor V 0 aqol aqolsin', true],
  ['bilaturib', 'bil V 0 aturib aturib', true],
  ['chiqqulik', 'chiq V 0 qulik qulik', true],
  ['uyalibgina', 'uyal V 0 ib ibgina', true],
  ['egilibroq', 'egil V 0 ibroq ibroq', true],
])('of %s the split "%s" is offered: %s', (word, split, offered) => {
  // Comparing only the start lets "yoz V" rule out every verb split of yoz. In yozmadirgan the
  // negation would stand inside the voice dir, where it isn't looked for.
  expect(offers(word).some(offer => offer.startsWith(split))).toBe(offered)
})
