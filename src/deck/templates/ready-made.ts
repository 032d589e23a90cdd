// The ready-made decks: short prompts for the author to replace, in the interface language.
import { _t } from '../../shell/texts/translate'
import type { TextElement } from '../elements'
import { parasText } from '../text/paragraphs'
import type { Deck, Slide } from '../types'
import { buildTemplate, type DeckTemplate } from './build-template'

/** A header, and rows with their names and empty cells. */
const table = (header: string[], names: string[]): string[][] => [
  header,
  ...names.map(name => [name, ...header.slice(1).map(() => '')]),
]

/**
 * A function, so that the names are translated when a deck is asked for and not when the module
 * loads.
 */
const indicators = (): string[] => [1, 2, 3].map(n => _t('Koʻrsatkich {n}', { n }))

/**
 * Makes a new object for each deck that ends with it. Both texts stay on the slide as they are,
 * since `ask` passes over the layout `section`.
 */
const thanks = () => ({
  layout: 'section',
  t: [_t('Rahmat!'), _t('Savollaringizni kutamiz. Telefon, elektron pochta')],
})

/**
 * The entries are functions, so `_t` runs each time a deck is made and follows the language of
 * that moment. In `t`, the texts go to the places of the layout in order: `two` takes a heading
 * and two lists here, and an inner list becomes the paragraphs of one place. `satisfies` checks
 * the shape but keeps the keys as literal types, which the cast in `readyMadeDeck` relies on.
 */
const READY_MADE = {
  loyiha: () => ({
    title: _t('Loyiha taqdimoti'),
    theme: 'tun',
    slides: [
      { layout: 'title', t: [_t('Loyiha nomi'), _t('Guruh nomi, sana')] },
      {
        layout: 'content',
        t: [
          _t('Muammo'),
          [
            _t('Qanday muammoni hal qilamiz?'),
            _t('U kimga va qancha zarar keltiradi?'),
            _t('Hozir u qanday hal qilinmoqda?'),
          ],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Yechim'),
          [_t('Taklifimiz bir jumlada'), _t('U qanday ishlaydi?'), _t('Boshqa yechimlardan nimasi yaxshi?')],
        ],
      },
      {
        layout: 'two',
        t: [
          _t('Bozor va raqobat'),
          [_t('Foydalanuvchilar kimlar, ular qancha?'), _t('Bozor hajmi va oʻsishi')],
          [_t('Asosiy raqobatchilar'), _t('Bizning ustunligimiz')],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Reja va bosqichlar'),
          [
            _t('Tayyorgarlik: muddat, masʼul'),
            _t('Sinov: muddat, masʼul'),
            _t('Ishga tushirish: muddat, masʼul'),
          ],
        ],
        list: 'number',
      },
      thanks(),
    ],
  }),

  // The table has a header of four cells and three indicators, so `table` gives four rows, and
  // `buildTemplate` makes it 60 px high for each: 240. The part after ## in `Reja##report` belongs
  // to the key given to `_t`, so a change to it has to be made in the dictionary too.
  hisobot: () => ({
    title: _t('Hisobot'),
    theme: 'osmon',
    slides: [
      { layout: 'title', t: [_t('Davriy hisobot'), _t('Boʻlim, davr')] },
      {
        layout: 'content',
        t: [
          _t('Asosiy natijalar'),
          [
            _t('Eng muhim natija va uning raqami'),
            _t('Reja qancha bajarildi?'),
            _t('Oʻtgan davrga nisbatan nima oʻzgardi?'),
          ],
        ],
      },
      {
        layout: 'titleOnly',
        t: [_t('Koʻrsatkichlar')],
        table: table([_t('Koʻrsatkich'), _t('Reja##report'), _t('Amalda'), _t('Farq')], indicators()),
      },
      {
        layout: 'two',
        t: [
          _t('Yutuqlar va muammolar'),
          [_t('Nimaga erishildi?'), _t('Bunga nima yordam berdi?')],
          [_t('Nima bajarilmadi?'), _t('Sababi nimada?')],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Keyingi qadamlar'),
          [_t('Birinchi vazifa: masʼul, muddat'), _t('Ikkinchi vazifa: masʼul, muddat')],
        ],
        list: 'number',
      },
    ],
  }),

  // The slides with a chart or a table have a heading as their one text, as `buildTemplate` lays
  // the chart or table below it at a fixed height. The chart is given no labels here, so
  // `newChartData` is called with undefined.
  diplom: () => ({
    title: _t('Bitiruv ishi himoyasi'),
    theme: 'ilm',
    slides: [
      {
        layout: 'title',
        t: [_t('Bitiruv malakaviy ishi mavzusi'), _t('Talaba: F. I. Sh. Ilmiy rahbar: F. I. Sh.')],
      },
      {
        layout: 'content',
        t: [
          _t('Mavzuning dolzarbligi'),
          [
            _t('Bu masala nima uchun bugun muhim?'),
            _t('Uni kimlar oʻrgangan, nima ochiq qolgan?'),
            _t('Ish qaysi boʻshliqni toʻldiradi?'),
          ],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Tadqiqot maqsadi va vazifalari'),
          [
            _t('Ishning maqsadi'),
            _t('Nazariy asoslarni oʻrganish'),
            _t('Tajriba yoki tahlil oʻtkazish'),
            _t('Natijalarni umumlashtirish'),
          ],
        ],
        list: 'number',
      },
      {
        layout: 'two',
        t: [
          _t('Obyekt, predmet va usullar'),
          [_t('Tadqiqot obyekti'), _t('Tadqiqot predmeti')],
          [_t('Tadqiqot usullari'), _t('Maʼlumotlar manbasi')],
        ],
      },
      { layout: 'titleOnly', t: [_t('Asosiy natijalar')], chart: true },
      {
        layout: 'titleOnly',
        t: [_t('Natijalar jadvali')],
        table: table(
          [_t('Koʻrsatkich'), _t('Oldin##results'), _t('Keyin##results'), _t('Oʻzgarish')],
          indicators(),
        ),
      },
      {
        layout: 'content',
        t: [
          _t('Ilmiy yangilik va amaliy ahamiyat'),
          [
            _t('Nima birinchi marta aniqlandi?'),
            _t('Natija qayerda qoʻllanadi?'),
            _t('U kimga foyda beradi?'),
          ],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Xulosa va takliflar'),
          [_t('Maqsadga qanday erishildi?'), _t('Asosiy xulosa'), _t('Amaliyot uchun taklif')],
        ],
        list: 'number',
      },
      { layout: 'section', t: [_t('Eʼtiboringiz uchun rahmat!'), _t('Savollaringizga javob beraman')] },
    ],
  }),

  // The header is put together from one name and three years, which makes four columns. The rows
  // below get three empty cells each, as `table` counts them from the header: another year would
  // widen them too.
  biznes: () => ({
    title: _t('Biznes reja'),
    theme: 'moviy',
    slides: [
      { layout: 'title', t: [_t('Biznes reja: loyiha nomi'), _t('Tadbirkor, sana')] },
      {
        layout: 'content',
        t: [
          _t('Gʻoya va mahsulot'),
          [
            _t('Nima taklif qilinadi?'),
            _t('U qaysi ehtiyojni qondiradi?'),
            _t('Nimasi bilan ajralib turadi?'),
          ],
        ],
      },
      {
        layout: 'two',
        t: [
          _t('Bozor va mijozlar'),
          [_t('Bozor hajmi va oʻsishi'), _t('Asosiy raqobatchilar')],
          [_t('Mijozlar kimlar?'), _t('Ular nimaga pul toʻlaydi?')],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Marketing va sotuv'),
          [_t('Mijozlar bizni qayerdan biladi?'), _t('Sotuv yoʻllari'), _t('Narx va chegirmalar')],
        ],
      },
      {
        layout: 'titleOnly',
        t: [_t('Xarajatlar va daromad')],
        table: table(
          [_t('Modda##budget'), ...[1, 2, 3].map(n => _t('{n}-yil', { n }))],
          [_t('Daromad'), _t('Xarajat'), _t('Foyda')],
        ),
      },
      { layout: 'titleOnly', t: [_t('Moliyaviy prognoz')], chart: true },
      {
        layout: 'content',
        t: [
          _t('Investitsiya va qaytish muddati'),
          [_t('Qancha mablagʻ kerak?'), _t('U nimalarga sarflanadi?'), _t('Necha oyda qaytadi?')],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Xavflar va ularni kamaytirish'),
          [_t('Eng katta xavf va unga qarshi chora'), _t('Zaxira reja')],
        ],
      },
      thanks(),
    ],
  }),

  // The `section` in the middle keeps its texts, while those of the `title` slide become hints.
  // The last slide has a list of one text: the inner brackets make it the paragraphs of the second
  // place.
  dars: () => ({
    title: _t('Dars mashgʻuloti'),
    theme: 'sahro',
    slides: [
      { layout: 'title', t: [_t('Dars mavzusi'), _t('Fan, sinf, oʻqituvchi')] },
      {
        layout: 'content',
        t: [
          _t('Dars maqsadlari'),
          [
            _t('Oʻquvchilar nimani bilib oladi?'),
            _t('Nimani bajara oladigan boʻladi?'),
            _t('Bu hayotda qayerda kerak boʻladi?'),
          ],
        ],
      },
      { layout: 'section', t: [_t('Yangi mavzu bayoni'), _t('Asosiy tushunchalar')] },
      {
        layout: 'two',
        t: [
          _t('Tushunchalar'),
          [_t('Birinchi tushuncha va taʼrifi'), _t('Ikkinchi tushuncha va taʼrifi')],
          [_t('Rasm yoki chizma'), _t('Hayotdan misol')],
        ],
      },
      {
        layout: 'content',
        t: [
          _t('Mustahkamlash savollari'),
          [_t('Esda qoldirish uchun savol'), _t('Tushunish uchun savol'), _t('Oʻylab koʻrish uchun savol')],
        ],
        list: 'number',
      },
      { layout: 'content', t: [_t('Uyga vazifa'), [_t('Vazifa va uning muddati')]] },
    ],
  }),
} satisfies Record<string, () => DeckTemplate>

/**
 * In the order of the entries above. The tests run over these keys, so a new deck is checked
 * without being named there.
 */
export const readyMadeKeys = Object.keys(READY_MADE)

/** The deck and the name of its document; undefined for a key that names none. */
export function readyMadeDeck(key: string): { deck: Deck; title: string } | undefined {
  // Keys that every object inherits, such as "toString", must not count: `in` would find them, and
  // the next line would call what they name.
  if (!Object.hasOwn(READY_MADE, key)) return undefined
  // The check above makes the cast hold. Each call builds a new description, so two decks from one
  // key share no texts or rows.
  const template: DeckTemplate = READY_MADE[key as keyof typeof READY_MADE]()
  const deck = buildTemplate(template)
  // Has to come after `buildTemplate`, since hints belong to elements and these don't exist
  // before. Changing them in place is fine, as the deck was made just now. Tables and charts are
  // passed over and keep their cells and values.
  for (const slide of deck.slides) for (const el of slide.els) if (el.type === 'text') ask(el, slide)
  // The title goes beside the deck, because `buildTemplate` doesn't put it in.
  return { deck, title: template.title }
}

/** Headings stay. The other texts ask the author for something, and give way to the first letter. */
function ask(el: TextElement, { layout }: Slide): void {
  // On a `title` slide even the element with the role `title` becomes a hint, as it asks for a
  // name. On `content`, `two` and `titleOnly` the heading stays and the other texts are emptied.
  if (layout === 'section' || (layout !== 'title' && el.role === 'title')) return
  // Must be read before the next line empties the paragraphs, or the hint would be lost.
  el.hint = parasText(el.paras)
  // One paragraph stays, without runs but with its other settings. Of three numbered prompts, one
  // empty paragraph with `list: 'number'` is left, so what the author types is numbered, and the
  // hint holds all three texts.
  el.paras = el.paras.slice(0, 1).map(paragraph => ({ ...paragraph, runs: [] }))
}
