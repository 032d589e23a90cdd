// One tile for each kind of document. Three of them start a new one; the PDF tile opens a file and offers
// four tools beside that.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { pageFor } from '../files/file-types'
import { hasPdfTool } from '../files/screens'
import { type KindTexts, shownKinds } from './kinds'
import { openPdf, pdfTool } from './pdf-tools'

/**
 * For each kind the id of its tile and that of its title. PDF is missing because tile hands it to
 * pdfTile before looking here.
 */
const ids = {
  doc: ['newDoc', 'docTitle'],
  sheet: ['newSheet', 'sheetTitle'],
  slides: ['newSlides', 'slidesTitle'],
}

export const tiles = (): HTMLElement => h('div', { class: 'tiles' }, shownKinds().map(tile))

/**
 * A tile that starts a new document is a plain link with "?new=1", so the browser does the opening
 * and no click handler is needed. The PDF check must come first: after it, the type of kind has
 * only the three keys that ids knows.
 */
function tile(texts: KindTexts): HTMLElement {
  const { kind, ext, picture, title, line, action } = texts
  if (kind === 'pdf') return pdfTile(texts)
  const [id, titleId] = ids[kind]
  return h(
    'a',
    { class: `tile theme-${kind}`, id, href: `${pageFor(kind)}?new=1` },
    h('img', { src: picture, alt: '' }),
    h('span', { class: 'tile-ext' }, ext),
    h('b', { id: titleId }, title),
    h('span', { class: 'tile-line' }, line),
    h('span', { class: 'tile-action' }, action),
  )
}

/**
 * A box and not a link, because it holds several buttons and a link may not contain them. The
 * button without text opens a PDF, and aria-label gives it the name that the span with the action
 * gives the other tiles.
 */
function pdfTile({ ext, picture, title, line, action }: KindTexts): HTMLElement {
  // The picture here is the name of an icon and hides the tile's own picture, which is the path of
  // an image. A tool without a tip, such as signing, gets no title.
  const tool = (name: string, label: string, picture: string, act: () => unknown, tip?: string) =>
    h(
      'button',
      { type: 'button', class: 'btn tile-tool', 'data-pdf': name, title: tip, onclick: act },
      h('span', { html: icon(picture) }),
      label,
    )
  // Signing and turning into Word depend on hasPdfTool; where it says no, false stands in the
  // place of the button. Merging and images are offered in either case, so there are two to four
  // tools.
  return h(
    'div',
    { class: 'tile theme-pdf', id: 'pdfStrip' },
    h('img', { src: picture, alt: '' }),
    h('span', { class: 'tile-ext' }, ext),
    h('b', null, title),
    h('span', { class: 'tile-line' }, line),
    h('button', {
      type: 'button',
      class: 'tile-hit',
      'data-pdf': 'open',
      title: action,
      'aria-label': action,
      // Wrapped so that openPdf gets no argument: the click event would otherwise arrive as its
      // "then" and be written into the address.
      onclick: () => openPdf(),
    }),
    h(
      'div',
      { class: 'tile-tools' },
      hasPdfTool('pdf-marks') && tool('sign', _t('Imzolash'), 'sign', () => openPdf('sign')),
      tool(
        'merge',
        _t('Birlashtirish'),
        'mergeP',
        () => pdfTool('merge'),
        _t('PDF qoʻshish (birlashtirish)'),
      ),
      hasPdfTool('pdf-to-word') &&
        tool(
          'word',
          _t('Wordʼga'),
          'pdf2doc',
          () => openPdf('convert'),
          _t('PDF matnini tahrirlanadigan Word hujjatiga (.docx) oʻtkazish'),
        ),
      tool('images', _t('Rasm → PDF'), 'img2pdf', () => pdfTool('images'), _t('Rasmlardan PDF')),
    ),
  )
}
