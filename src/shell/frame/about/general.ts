// The first tab: what the suite is and can do, who makes it, and the settings that have no other home.

import { h } from '../../base/dom'
import { APP, appName, type Developer, dataT } from '../../start/config'
import { performanceControl } from '../../start/performance-mode'
import { hasPart, type SuitePart } from '../../start/suite-parts'
import { languageControl } from '../../texts/interface-language'
import { _t } from '../../texts/translate'
import { icon } from '../../ui/icons'
import { link, siteHost } from './links'
import { table } from './rows'
import { systemTable } from './system'
import { checkUpdates, updatePreferences } from './updates'

/**
 * Called once for each opening of the box. Its tab has no `fill`, so whatever belongs here has to
 * be in the section when this returns, or has to fill itself in later. Some children may be
 * undefined or false instead of an element: the banner without a channel and site, the maker
 * without a developer, the update row without its part.
 */
export function generalSection(): HTMLElement {
  return h(
    'section',
    null,
    languageControl(),
    h('h4', null, _t('Kelvara nima?')),
    h('p', null, introduction()),
    products(),
    follow(),
    h('h4', null, _t('Imkoniyatlar')),
    h(
      'ul',
      { class: 'about-features' },
      features().map(text => h('li', null, h('span', { html: icon('check') }), text)),
    ),
    APP.developer && maker(APP.developer),
    h('h4', null, _t('Dastur haqida maʼlumot')),
    systemTable(),
    hasPart('updates') && updateRow(),
    updatePreferences(),
    performanceControl(),
  )
}

/**
 * The long text speaks of presentations and of PDF, so it needs both parts. With only one of them
 * the short text appears, which promises neither.
 */
const introduction = (): string =>
  hasPart('slides') && hasPart('pdf')
    ? _t(
        '{name} — oʻzbek tilidagi ofis dasturlari toʻplami: hujjatlar, jadvallar va taqdimotlar. Kompyuterda internetsiz ishlaydi, Word, Excel va PowerPoint fayllarini ochadi va saqlaydi, PDF fayllarni koʻrsatadi va tahrirlanadigan hujjatga aylantiradi. Oʻzbekcha imlo tekshiruvi va lotin ↔ kirill oʻgirish ham bor.',
        { name: APP.name },
      )
    : _t(
        '{name} — oʻzbek tilidagi ofis dasturlari toʻplami: hujjatlar va jadvallar. Kompyuterda internetsiz ishlaydi, Word va Excel fayllarini ochadi va saqlaydi. Oʻzbekcha imlo tekshiruvi va lotin ↔ kirill oʻgirish ham bor.',
        { name: APP.name },
      )

const updateRow = (): HTMLElement =>
  h(
    'div',
    { class: 'about-row' },
    h(
      'button',
      { type: 'button', class: 'pbtn primary', onclick: checkUpdates },
      _t('Yangilanishlarni tekshirish'),
    ),
    h('span', { class: 'about-muted' }, _t('Internet boʻlganda dastur yangi versiyani oʻzi ham tekshiradi.')),
  )

/**
 * One card for each part that the suite has. `as const` keeps the first entry of each card a
 * literal, which hasPart() can take as a part's name; as plain strings they would not fit its
 * type.
 */
function products(): HTMLElement {
  const cards = [
    ['doc', 'brand/icon-hujjat.svg', appName('doc'), _t('Matn muharriri · .docx')],
    ['sheet', 'brand/icon-jadval.svg', appName('sheet'), _t('Elektron jadval · .xlsx')],
    ['slides', 'brand/icon-taqdimot.svg', appName('slides'), _t('Taqdimotlar · .pptx')],
    ['pdf', 'brand/icon-pdf.svg', 'PDF', _t('Oʻqish, izoh, imzo · .pdf')],
  ] as const
  return h(
    'div',
    { class: 'about-products' },
    cards
      .filter(([part]) => hasPart(part))
      .map(([, src, name, line]) => {
        const picture = h('img', { src, alt: '' })
        // Listens once only: if the general icon is missing too, setting it again at each error
        // would go on without end. Adding the listener after the picture is made is early enough,
        // since the error event comes in a later task.
        picture.addEventListener('error', () => picture.setAttribute('src', 'brand/icon.svg'), { once: true })
        return h('div', null, picture, h('span', null, h('b', null, name), h('small', null, line)))
      }),
  )
}

/**
 * Without a channel and a site there is no banner at all. Otherwise each button hangs on its own
 * setting. The tooltip holds the full address, while the site's label shows just the host, without
 * scheme and closing slashes.
 */
function follow(): HTMLElement | undefined {
  const { telegram, website } = APP
  if (!telegram && !website) return undefined
  const button = (href: string, picture: string, text: string) =>
    link(href, h('span', { class: 'pbtn' }, h('span', { html: icon(picture) }), text), { title: href })
  return h(
    'div',
    { class: 'about-banner' },
    h('b', null, _t('Rasmiy Telegram kanalimiz va saytimiz')),
    h(
      'p',
      null,
      _t(
        'Yangiliklar, qoʻllanmalar va yangilanishlar shu yerda eʼlon qilinadi. Savol, taklif va xatolar haqidagi xabarlaringizni kutamiz.',
      ),
    ),
    telegram && button(telegram, 'share', _t('Telegram kanalimiz')),
    website && button(website, 'link', _t('Rasmiy sayt: {host}', { host: siteHost() ?? '' })),
  )
}

/** Only what the suite can do: each line with the part that it speaks of. */
const features = (): string[] => {
  // The order here is the order on the page. The first line adapts instead of vanishing: without
  // slides it falls back to doc and leaves out PowerPoint. A suite with doc alone thus shows eight
  // of the sixteen lines. Saving as PDF is listed under doc, so it stays when the pdf part is
  // absent.
  const lines: readonly [part: SuitePart, text: string][] = [
    hasPart('slides')
      ? ['slides', _t('Word (.docx), Excel (.xlsx) va PowerPoint (.pptx) fayllari bilan mos')]
      : ['doc', _t('Word (.docx) va Excel (.xlsx) fayllari bilan mos')],
    ['slides', _t('Eski .doc, .xls va .ppt fayllarini ham ochadi')],
    ['pdf', _t('PDF: oʻqish, matndan qidirish, mundarija, tungi rejim')],
    ['pdf', _t('PDFʼga izoh, marker, yopishqoq izoh va qoʻlda chizish')],
    ['pdf', _t('PDF formalarini toʻldirish va imzo qoʻyish (chizish, yozish yoki rasmdan)')],
    ['pdf', _t('PDF sahifalari: tartiblash, burish, oʻchirish, birlashtirish, boʻlish, siqish')],
    ['pdf', _t('PDF ↔ rasm (JPG, PNG) va PDFʼni tahrirlanadigan Word hujjatiga aylantirish')],
    ['doc', _t('Toʻliq internetsiz ishlash')],
    ['doc', _t('Internetsiz imlo tekshiruvi (oʻzbekcha lugʻat)')],
    ['doc', _t('Lotin ↔ kirill oʻgirish')],
    ['drive', _t('Google Driveʼga avtomatik saqlash')],
    ['doc', _t('Versiyalar va avtomatik tiklash')],
    ['doc', _t('Tayyor shablonlar')],
    ['doc', _t('PDF formatida saqlash')],
    ['print-centre', _t('Oson chop etish: kitobcha, orqa-oldi, varaqqa 2 yoki 4 sahifa')],
    ['doc', _t('Interfeys: oʻzbekcha, ruscha, inglizcha')],
  ]
  return lines.filter(([part]) => hasPart(part)).map(([, text]) => text)
}

/**
 * Gives a heading and a table, as a list that goes in among the section's children. A field that
 * is not set reaches table() as an empty value beside its label, so the rows need no conditions
 * here. Tax number and phone go in as they are, while names and address pass through dataT().
 */
function maker({ fullName, stir, director, address, phone, telegram }: Developer): HTMLElement[] {
  const account = telegram?.replace(/\/+$/, '').split('/').at(-1)
  return [
    h('h4', null, _t('Ishlab chiquvchi va aloqa')),
    table([
      [_t('Ishlab chiquvchi'), fullName && dataT(fullName)],
      [_t('STIR'), stir],
      [_t('Rahbar'), director && dataT(director)],
      [_t('Manzil'), address && dataT(address)],
      [_t('Telefon'), phone],
      ['Telegram', telegram && link(telegram, `@${account}`)],
    ]),
  ]
}
