// The home page on the phone. Its buttons press those of the wide page, which stand behind it: what a new document or
// opening a file means is said once.

import { $, h } from '../../shell/base/dom'
import { about } from '../../shell/frame/about/open-about'
import { isPhone } from '../../shell/input/phone-layout'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { keepFocus } from '../bars/buttons'
import { movable } from '../layout/phone-layout'
import { remembered } from '../layout/settings'
import { sheetMenu, startSheets } from '../layout/sheets'
import { startViewMode } from '../layout/view-mode'
import { introduce, KNOWN } from './introduction'

/**
 * Gives back a handler that looks for its target at the press, not when the button is built. A
 * target that isn't there makes the press do nothing.
 */
const press = (selector: string) => () => $(selector)?.click()
/**
 * pdf('merge') gives #pdfStrip [data-pdf="merge"]. The name goes in unescaped, so it must hold no
 * quotes.
 */
const pdf = (name: string) => `#pdfStrip [data-pdf="${name}"]`

/** Call it when the sections of the page stand. */
export function startPhoneHome(): void {
  // This asks the body for the class theme-home, which has to be set by now; page-home, added
  // below, is another class and doesn't count here.
  startViewMode()
  // From here on the body's children are watched for menus, so it comes before one can be opened.
  startSheets()
  document.body.classList.add('page-home')
  // Building the block asks which PDF tools #pdfStrip has, so the strip must already stand in the
  // document. One added later gets no button.
  document.body.prepend(homeBlock())
  const templates = $('.home-top h2')
  if (templates) templates.dataset.m = _t('Tayyor shablonlar')
  const foot = h('div', { class: 'm-foot' })
  document.body.append(foot, newButton())
  // On a phone the wide page's foot moves in here at once, and returns to its old place when the
  // layout widens. Until then the new foot is empty. A page without .foot is left as it is.
  movable($('.foot'), foot)
  // What a search finds stands below its field, where the keyboard would cover it.
  document.addEventListener('input', ({ target }) => {
    // One listener on the document serves fields that are added later too. The layout is asked at
    // each input because turning the phone can change it.
    if (isPhone() && target instanceof HTMLInputElement && target.type === 'search') target.scrollIntoView()
  })
  // Asked once, at the start: a window that becomes narrow later gets no introduction until the
  // page is loaded again.
  if (isPhone() && !remembered(KNOWN)) introduce()
}

/**
 * Built at any width, since startPhoneHome doesn't ask for the layout first. Its buttons hold no
 * logic of their own: apart from the one for about, they press elements of the wide page by
 * selector, so a renamed id there leaves them dead without an error.
 */
const homeBlock = (): HTMLElement =>
  h(
    'section',
    { class: 'm-home', 'aria-labelledby': 'phoneTitle' },
    h(
      'div',
      { class: 'm-hero' },
      h(
        'header',
        { class: 'm-home-bar' },
        h('img', { class: 'm-app', src: 'brand/icon.svg', alt: '' }),
        h('img', { class: 'm-word', src: 'brand/wordmark-white.svg', alt: APP.name }),
        h('span', { class: 'space' }),
        h('button', {
          type: 'button',
          class: 'm-ib',
          title: _t('Dastur haqida'),
          'aria-label': _t('Dastur haqida'),
          html: icon('info'),
          onclick: about,
        }),
      ),
      h('h1', { id: 'phoneTitle' }, _t('Nima qilamiz?')),
      h('p', null, _t('Yangi fayl yarating yoki telefondagi faylni oching.')),
    ),
    h('div', { class: 'm-tiles' }, tiles()),
    h(
      'button',
      { type: 'button', class: 'm-open', onclick: press('#openBtn') },
      h('span', { html: icon('folder') }),
      h(
        'span',
        null,
        h('b', null, _t('Telefondagi faylni ochish')),
        h('small', null, _t('Word, Excel, PowerPoint yoki PDF')),
      ),
    ),
    h('div', { class: 'm-pdf theme-pdf' }, pdfTools()),
    h('p', { class: 'm-promise' }, _t('Bepul · Reklamasiz · Roʻyxatdan oʻtishsiz · Internetsiz ishlaydi')),
  )

/**
 * Each row becomes one button: the first gets the classes t-doc and theme-doc, the image
 * brand/icon-hujjat.svg and a press on #newDoc. kind and picture are separate because the images
 * have names of their own. Nothing is filtered here, so a tile stands even when its target is
 * missing.
 */
const tiles = (): HTMLElement[] =>
  [
    { kind: 'doc', picture: 'hujjat', name: _t('Hujjat##tile'), ext: '.docx', target: '#newDoc' },
    { kind: 'sheet', picture: 'jadval', name: _t('Jadval##tile'), ext: '.xlsx', target: '#newSheet' },
    { kind: 'slides', picture: 'taqdimot', name: _t('Taqdimot##tile'), ext: '.pptx', target: '#newSlides' },
    { kind: 'pdf', picture: 'pdf', name: 'PDF', ext: '.pdf', target: pdf('open') },
  ].map(({ kind, picture, name, ext, target }) =>
    h(
      'button',
      { type: 'button', class: `t-${kind} theme-${kind}`, onclick: press(target) },
      h('img', { src: `brand/icon-${picture}.svg`, alt: '' }),
      h('b', null, name),
      h('small', null, ext),
    ),
  )

/**
 * A tool gets a button only if the strip has its counterpart when this runs: without merge there,
 * three of the four remain. name must match data-pdf in the strip, while picture names the icon,
 * so word goes with pdf2doc.
 */
const pdfTools = (): HTMLElement[] =>
  [
    { name: 'sign', picture: 'sign', label: _t('Imzolash') },
    { name: 'merge', picture: 'mergeP', label: _t('Birlashtirish') },
    { name: 'word', picture: 'pdf2doc', label: _t('Wordʼga') },
    { name: 'images', picture: 'img2pdf', label: _t('Rasmlardan PDF') },
  ]
    .filter(({ name }) => $(pdf(name)))
    .map(({ name, picture, label }) =>
      h('button', { type: 'button', onclick: press(pdf(name)) }, h('span', { html: icon(picture) }), label),
    )

function newButton(): HTMLElement {
  // The sheet is made anew at each press, and its actions look for their targets only when chosen.
  // The ids are those of the tiles and of the open button in homeBlock, so a change of one has to
  // be made in both places.
  const open = () =>
    sheetMenu(_t('Nima yaratamiz?'), [
      { label: _t('Hujjat — xat, ariza (.docx)'), icon: 'doc', action: press('#newDoc') },
      { label: _t('Jadval — hisob-kitob (.xlsx)'), icon: 'sheet', action: press('#newSheet') },
      { label: _t('Taqdimot — slaydlar (.pptx)'), icon: 'slides', action: press('#newSlides') },
      '-',
      { label: _t('Telefondagi faylni ochish'), icon: 'folder', action: press('#openBtn') },
    ])
  return keepFocus(
    h('button', {
      type: 'button',
      class: 'm-fab',
      title: _t('Yangi'),
      'aria-label': _t('Yangi yaratish'),
      html: icon('plus'),
      onclick: open,
    }),
  )
}
