/*
 * Checks on small documents how misspelt words are marked, counted and corrected, and how text is
 * turned into another alphabet. textWith builds a surface from HTML in which | is the caret and [
 * ] a selection; htmlOf writes it back with a | where the caret is or the selection begins, so one
 * string compares text and place. The speller works on a dictionary of three words, which has to
 * be loaded before the first test reads marks. What startSpelling does later is polled for.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { serializeDict } from '../../language/spelling/dictionary-format'
import { ready } from '../../language/spelling/speller'
import { h } from '../../shell/base/dom'
import { htmlOf, textWith } from '../testing'
import { textConversion } from './convert-text'
import { watchMarks } from './marks'
import { startSpelling } from './spelling'

// Vitest lifts this above the imports, so the speller gets these three words as its base
// dictionary. The other exports of the module stay real.
vi.mock('../../language/spelling/dictionary-files', async original => ({
  ...(await original<object>()),
  readBaseDictionary: async () =>
    serializeDict({}, [
      ['kitob', 'N', 12],
      ['maktab', 'N', 10],
      ['yangi', 'N', 9],
    ]),
}))

beforeAll(ready)

/**
 * Keeps no version and leaves the status bar alone. snapshot must still return a promise, because
 * convertText calls catch on its result.
 */
const keeping = { snapshot: async () => undefined, status: () => {} }

test('words are judged whole across formatting, without hidden comments, and only where the text changed', () => {
  // Of three times "kitb" two count: the one in the comment store is skipped. "nii" isn't judged
  // either, as it stands right behind a blank.
  const surface = textWith(
    '<p>yangi mak<b>tab</b> kitb ____nii</p><p>kit<i>b yan</i>gi</p><div class="cmt-store">kitb</div>',
  )
  const marks = watchMarks(surface)
  const [first, second] = marks.now()
  expect(marks.now().map(({ range }) => range.toString())).toEqual(['kitb', 'kitb'])

  surface.root.querySelector('b')?.append('x')
  const after = marks.now()
  expect(after.map(({ word }) => word)).toEqual(['maktabx', 'kitb', 'kitb'])
  // Marks are compared by identity: the changed run was judged anew, while the untouched one gave
  // back its old mark.
  expect(after[1]).not.toBe(first)
  expect(after[2]).toBe(second)

  // As a comment does it
  const text = surface.root.querySelector('p')?.lastChild as Text
  // The text stays the same and only its nodes change: " " remains and "kitb ____nii" moves into
  // the span. A mark kept from before would have lost its word, as the browser shrinks a range
  // whose end node is taken away.
  surface.root.querySelector('p')?.append(h('span', { class: 'cmt' }, text.splitText(1)))
  expect(marks.now()[1]?.range.toString()).toBe('kitb')
})

// In turn: an ending behind a quotation, addresses, an English sentence among Uzbek ones, a
// sentence with nothing but mistakes, and an ending apart from its name. In the last, "ga" is
// marked together with "Maktab " before it, while "kitobga" in one word is right.
test.each([
  ['«Yangi kitob»gi kitb', 'kitb'],
  ['kitb@maktb.uz https://kitb.org kitb', 'kitb'],
  ['Yangi kitob. The lazy fox jumps over dogs. Yangi kitb.', 'kitb'],
  ['yanggi kitb maktba', 'yanggi kitb maktba'],
  ['Yangi Maktab ga, yangi kitobga', 'Maktab ga'],
])('in "%s" the mistakes are: %s', (text, wrong) => {
  const marks = watchMarks(textWith(`<p>${text}</p>`)).now()
  expect(marks.map(({ word }) => word).join(' ')).toBe(wrong)
})

// The Russian words are misspelt themselves: the language has to be recognised all the same.
test.each([
  ['Yangi kitob', 'Imlo: xato yoʻq ✓'],
  ['Работникк обезан вернутса на работу и предоставить атчёт', 'Imlo: faqat oʻzbekcha matn tekshiriladi'],
  ['The lazy fox jumps over dogs', 'Imlo: faqat oʻzbekcha matn tekshiriladi'],
])('of "%s" the spelling says: %s', async (text, result) => {
  const said = vi.fn()
  startSpelling(textWith(`<p>${text}</p>`), said)
  await expect.poll(() => said.mock.lastCall?.[0]).toBe(result)
})

test('a strange word with a capital is no mistake any more once it occurs elsewhere too', async () => {
  const said = vi.fn()
  const surface = textWith('<p>Kitb</p><p>yangi</p>')
  startSpelling(surface, said)
  await expect.poll(() => said.mock.lastCall?.[0]).toBe('Imlo: 1 ta xato')
  surface.root.lastElementChild?.append(' Kitb')
  surface.changed()
  await expect.poll(() => said.mock.lastCall?.[0], { timeout: 4000 }).toBe('Imlo: xato yoʻq ✓')
})

test('a right click on a mistake offers corrections, and the first one mends it', async () => {
  const surface = textWith('<p>Yangi Kitb</p>')
  startSpelling(surface)
  surface.load('<p>Yangi Kitb</p>')
  const word = document.createRange()
  const text = surface.root.firstElementChild?.firstChild as Text
  word.setStart(text, 6)
  word.setEnd(text, 10)
  const { left: clientX, top: clientY } = word.getBoundingClientRect()
  const click = () =>
    text.parentElement?.dispatchEvent(
      new MouseEvent('contextmenu', {
        clientX: clientX + 2,
        clientY: clientY + 2,
        bubbles: true,
        cancelable: true,
      }),
    )
  // dispatchEvent returns false once a listener has prevented the default, so this clicks until
  // the correction menu takes the place of the browser's own.
  await expect.poll(() => click()).toBe(false)
  document.querySelector<HTMLElement>('.menu .mi')?.click()
  expect(htmlOf(surface)).toBe('<p>Yangi Kitob|</p>')
})

test('a mistake that is left as it is isn’t left chosen', async () => {
  const surface = textWith('<p>Yangi kitbb</p>')
  const { spellNext } = startSpelling(surface)
  surface.load('<p>Yangi kitbb</p>')
  const skip = () =>
    [...document.querySelectorAll<HTMLElement>('.menu .mi')].find(one =>
      one.textContent?.includes('Oʻtkazib'),
    )
  await expect
    .poll(() => {
      // Run again at each poll, since the first calls may come before the mistake is found.
      void spellNext?.run?.(surface, {})
      return skip()
    })
    .toBeTruthy()
  skip()?.click()
  // The | behind the word shows a mere caret; a word still selected would have it in front.
  expect(htmlOf(surface)).toBe('<p>Yangi kitbb|</p>')
})

// Each row is a command, the text before and the text after. Some rules show only in the details:
// "12" has no letters, so its paragraph keeps its lang. "AB" stays before the number 1234567 but
// turns behind it, and "AC" stays beside "Seriyasi". «в» becomes "c" where it names the third item
// of the list, but "v" where it belongs to the Soliq kodeksi.
test.each([
  ['toCyr', '<p>Toshk<b>entda|</b></p>', '<p>Тошк<b>ентда|</b></p>'],
  ['toLat', '<p>Тошк<b>ентда</b>| уч</p>', '<p>Toshk<b>entda</b>| uch</p>'],
  ['toCyr', '<p>shu <b>mak[tab</b> shu] shu</p>', '<p>shu <b>mak|таб</b> шу shu</p>'],
  ['toCyr', '<p lang="en-US">shu|</p>', '<p>шу|</p>'],
  ['toCyr', '<p lang="en-US">the [12</p><p>shu]</p>', '<p lang="en-US">the |12</p><p>шу</p>'],
  [
    'toCyr',
    '<p>Direktor<span class="tab" contenteditable="false"></span>A. Aliyev|</p>',
    '<p>Директор<span class="tab" contenteditable="false"></span>А. Алиев|</p>',
  ],
  [
    'toCyr',
    '<p data-list="a" data-num="%11-bob.">bir</p><ol data-num="1-modda."><li>uch|</li></ol>',
    '<p data-list="a" data-num="%11-боб.">бир</p><ol data-num="1-модда."><li>уч|</li></ol>',
  ],
  [
    'toCyr',
    '<table><tbody><tr><td>Bobur</td><td>AB</td><td><p>1234567</p></td><td>AB|</td><td>Seriyasi</td><td>AC</td></tr></tbody></table>',
    '<table><tbody><tr><td>Бобур</td><td>AB</td><td><p>1234567</p></td><td>АБ|</td><td>Серияси</td><td>AC</td></tr></tbody></table>',
  ],
  ['toCyr', '<p>Bunda <span class="eq">y=x</span> shu|</p>', '<p>Бунда <span class="eq">y=x</span> шу|</p>'],
  ['toNew', '<p>choʻl|</p><p>shu</p>', '<p>çöl|</p><p>şu</p>'],
  [
    'toLat',
    '<p data-list="a" data-num="%1а)">бир</p><ol data-num="А."><li>уч|</li></ol>',
    '<p data-list="a" data-num="%1a)">bir</p><ol data-num="A."><li>uch|</li></ol>',
  ],
  [
    'toLat',
    '<ol data-num="а)"><li>бир</li><li>икки</li><li>уч</li></ol><p>2.1-банднинг «б», «в» кичик бандлари, Солиқ кодексининг «в» банди, «г» банд|</p>',
    '<ol data-num="a)"><li>bir</li><li>ikki</li><li>uch</li></ol><p>2.1-bandning «b», «c» kichik bandlari, Soliq kodeksining «v» bandi, «g» band|</p>',
  ],
  [
    'toCyr',
    '<ol type="A"><li>kitob</li><li>maktab</li><li>yangi</li></ol><p>Yangi kitobning B) va C) bandi|</p>',
    '<ol data-num="А."><li>китоб</li><li>мактаб</li><li>янги</li></ol><p>Янги китобнинг Б) ва В) банди|</p>',
  ],
  [
    'toCyr',
    '<div class="toc"><p class="toc-1"><span class="toc-t">Narx va toʻlov</span><span class="toc-n">1</span></p></div><p>shu|</p>',
    '<div class="toc"><p class="toc-1"><span class="toc-t">Нарх ва тўлов</span><span class="toc-n">1</span></p></div><p>шу|</p>',
  ],
  [
    'toLat',
    '<table><tbody><tr><td>Янги мактаб|</td><td lang="ru-RU">Этот договор</td></tr></tbody></table>',
    '<table><tbody><tr><td>Yangi maktab|</td><td lang="ru-RU">Этот договор</td></tr></tbody></table>',
  ],
])('%s: %s', async (command, before, after) => {
  const surface = textWith(before)
  await textConversion(keeping)[command]?.run?.(surface, {})
  expect(htmlOf(surface)).toBe(after)
  surface.undo()
  // One undo takes back the whole conversion, list numbers and lang included. html() has no caret
  // signs, so they are taken out of the expected text.
  expect(surface.html()).toBe(before.replace(/[|[\]]/g, ''))
})

test('what is typed while a service is asked stays, and the caret with it', async () => {
  const surface = textWith('<p>maktab</p><p>kitob|</p>')
  // Not awaited yet: convertText takes the text before its first await, so "lar" is typed after
  // "kitob" was read.
  const converted = textConversion(keeping)['toCyr']?.run?.(surface, {})
  document.execCommand('insertText', false, 'lar')
  await converted
  // The second paragraph no longer has the text that was sent for conversion, so it is left alone
  // and counted in the toast, while the first is turned.
  expect(htmlOf(surface)).toBe('<p>мактаб</p><p>kitoblar|</p>')
  expect(document.querySelector('.toast')?.textContent).toContain('1 ta paragraf')
})
