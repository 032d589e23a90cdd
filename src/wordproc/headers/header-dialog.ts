// Headers and footers are written in a dialog: each is a small text of its own, with the tools that it needs.

import { createSurface } from '../../richtext/create-surface'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { letterCommands } from '../../richtext/format/letter-commands'
import { insertContent, insertText } from '../../richtext/input/insert-content'
import { HEADER_TEXTS } from '../../richtext/model/page-settings'
import { anchorEl, blockOf } from '../../richtext/surface/primitives'
import type { TextSurface } from '../../richtext/surface/text-surface'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import { icon } from '../../shell/ui/icons'
import { modal } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'
import { changedHeaders, holdsMore } from './changed-headers'
import { fragment } from './fragments'
import { changePage } from './room'

/**
 * An emptied area still gets a paragraph, so that the caret and the alignment buttons have a block
 * to work on.
 */
const EMPTY = '<p><br></p>'

/**
 * One text in the dialog: the surface edits it, and the element is what the dialog shows, label
 * included.
 */
interface Area {
  surface: TextSurface
  element: HTMLElement
  /** The text with which it opened, as it came and as the area writes it. */
  came: readonly [html: string, written: string]
}

/**
 * Builds one labelled area and loads its text. The second half of "came" is read back after
 * loading, since the surface may write the same text in other markup than it was given. Comparing
 * with the raw input would take such a difference for an edit.
 */
function area(editor: Editor, label: string, html: string): Area {
  const root = h('div', {
    class: 'page hf-area',
    contenteditable: 'true',
    role: 'textbox',
    'aria-multiline': 'true',
    'aria-label': label,
    spellcheck: 'false',
    style: { fontFamily: fontStack(editor.settings.font) },
  })
  const surface = createSurface({ root })
  surface.load(sanitizeHtml(html) || EMPTY)
  const element = h('div', null, h('div', { class: 'hf-label' }, label), root)
  return { surface, element, came: [html, surface.html()] }
}

/** What is stored: nothing for a text that shows nothing. */
function contentOf({ surface, came: [html, written] }: Area): string {
  const { root } = surface
  // An untouched text goes back exactly as it came, not as the surface writes it. changedHeaders
  // compares strings, so even a harmless rewriting would make it lose its link to the file, along
  // with pictures and tables that the dialog can't show.
  if (surface.html() === written) return html
  // A picture or a field counts as content even where there are no words. A few blank paragraphs
  // do not, and are stored as an empty string.
  const shows = (root.textContent ?? '').trim() || root.querySelector('.fld, img')
  return shows ? sanitizeHtml(surface.html()) : ''
}

/**
 * Builds the four areas, waits for the answer, then reads the texts and hands them to changePage
 * in one step. Until then nothing is written to the settings, so cancelling has nothing to take
 * back.
 */
export async function editHeaders(editor: Editor, documentName: string): Promise<void> {
  const { settings } = editor
  const { hf } = settings
  // Both go through fragment(), so a document with just the older wish for page numbers opens with
  // its number paragraph in the footer. The texts of the first page have no such older form and
  // are read directly.
  const header = area(editor, _t('Yuqori kolontitul'), fragment(settings, 'header'))
  const footer = area(editor, _t('Pastki kolontitul'), fragment(settings, 'footer'))
  const firstHeader = area(editor, _t('Birinchi sahifa — yuqori'), hf?.firstHeader ?? '')
  const firstFooter = area(editor, _t('Birinchi sahifa — pastki'), hf?.firstFooter ?? '')
  const areas = [header, footer, firstHeader, firstFooter]
  // The area that had the focus last. The tools act on it, and it begins with the header so that
  // they have a target from the start.
  let current = header.surface
  for (const { surface } of areas)
    surface.root.addEventListener('focus', () => {
      current = surface
    })

  // Hidden, not removed: what was typed here survives when the box is unticked and ticked again.
  // If it is unticked at OK, both texts are stored empty.
  const first = h('div', { hidden: !hf?.diffFirst }, firstHeader.element, firstFooter.element)
  const differs = h('input', {
    type: 'checkbox',
    checked: hf?.diffFirst,
    onchange: () => {
      first.hidden = !differs.checked
    },
  })

  /** At the caret, or at the end of an area that has none. */
  const put = (insert: (surface: TextSurface) => void) => {
    if (!current.lastRange) {
      // The range goes into the last block, not behind it, so that the insertion joins that
      // paragraph.
      const end = document.createRange()
      end.selectNodeContents(current.root.lastElementChild ?? current.root)
      end.collapse(false)
      current.lastRange = end
    }
    insert(current)
  }
  // The text inside is a placeholder: filled() writes the real number for each page, going by
  // data-f. Being not editable, the field is one piece to the caret.
  const field = (name: 'PAGE' | 'NUMPAGES', text: string) =>
    h('span', { class: 'fld', 'data-f': name, contenteditable: 'false' }, text).outerHTML
  // Goes in as plain text, so the date stays the one on which the dialog was opened.
  const today = new Date().toLocaleDateString('ru')
  const tool = (label: string, title: string, run: () => void, content?: HTMLElement) =>
    h(
      'button',
      {
        type: 'button',
        class: 'btn',
        title,
        'aria-label': title,
        // Without this the press would move the focus to the button, and the text would lose its
        // selection before the click runs.
        onmousedown: (event: MouseEvent) => event.preventDefault(),
        onclick: run,
      },
      content ?? label,
    )
  const letters = (name: 'bold' | 'italic') => () => void letterCommands[name]?.run?.(current, {})
  // Aligns the block at the caret, or the first block where none is found. The selection is
  // restored before the caret is looked up, and the checkpoint is taken before the style changes.
  const align = (value: string) => () => {
    const { surface } = areas.find(one => one.surface === current) ?? header
    surface.restoreSel()
    const block = blockOf(surface, anchorEl(surface)) ?? surface.root.firstElementChild
    if (!(block instanceof HTMLElement)) return
    surface.checkpoint()
    block.style.textAlign = value
    surface.changed()
  }
  const drawn = (name: string) => h('span', { html: icon(name) })

  const body = h(
    'div',
    { class: 'hf-dialog' },
    HEADER_TEXTS.some(text => holdsMore(hf, text))
      ? h(
          'p',
          { class: 'warning' },
          _t(
            'Asl kolontitulda rasm yoki jadval bor. Bu yerda faqat matni koʻrinadi; OK bosilsa, kolontitul shu matn bilan almashtiriladi. Asl holicha qoldirish uchun «Bekor qilish»ni bosing.',
          ),
        )
      : '',
    h(
      'div',
      { class: 'hf-tools' },
      tool('', _t('Qalin (Ctrl+B)'), letters('bold'), h('b', null, 'B')),
      tool('', _t('Kursiv (Ctrl+I)'), letters('italic'), h('i', null, 'I')),
      tool('', _t('Chapga (Ctrl+L)'), align('left'), drawn('alignL')),
      tool('', _t('Markazga (Ctrl+E)'), align('center'), drawn('alignC')),
      tool('', _t('Oʻngga (Ctrl+R)'), align('right'), drawn('alignR')),
      tool(_t('Sahifa raqami'), _t('Sahifa raqami'), () =>
        put(one => insertContent(one, field('PAGE', '1'))),
      ),
      tool(_t('Jami sahifalar'), _t('Jami sahifalar'), () =>
        put(one => insertContent(one, field('NUMPAGES', `${editor.pageStarts.length}`))),
      ),
      tool(_t('Sana'), _t('Sana'), () => put(one => insertText(one, today))),
      tool(_t('Hujjat nomi'), _t('Hujjat nomi'), () => put(one => insertText(one, documentName))),
    ),
    header.element,
    footer.element,
    h(
      'label',
      { class: 'choice' },
      differs,
      _t('Birinchi sahifada boshqacha (masalan, muqovada kolontitul yoʻq)'),
    ),
    first,
  )
  // Not awaited yet: the areas must be on the page before the header can take the focus, and the
  // answer comes only after that.
  const asked = modal(_t('Kolontitul'), body, [
    { label: _t('Olib tashlash'), value: 'remove', danger: true },
    { label: _t('Bekor qilish'), value: 'cancel' },
    { label: 'OK', value: 'ok', primary: true },
  ])
  header.surface.root.focus()
  const answer = await asked
  // Anything but OK builds empty texts, which are used for removal alone. Removal leaves out the
  // even pages too, so their texts go as well.
  const texts =
    answer === 'ok'
      ? {
          header: contentOf(header),
          footer: contentOf(footer),
          firstHeader: differs.checked ? contentOf(firstHeader) : '',
          firstFooter: differs.checked ? contentOf(firstFooter) : '',
          diffFirst: differs.checked,
          // Those of even pages stay as they are.
          diffEven: hf?.diffEven,
          evenHeader: hf?.evenHeader,
          evenFooter: hf?.evenFooter,
        }
      : { header: '', footer: '', firstHeader: '', firstFooter: '', diffFirst: false }
  // Closed whatever the answer was, but after contentOf has read them.
  for (const { surface } of areas) surface.close()
  if (answer === 'ok' || answer === 'remove')
    await changePage(editor, { pageNumbers: false, hf: changedHeaders(hf, texts) })
}

/**
 * Asked by the page-number menu when a text would lose its pictures or tables.
 */
export async function mayReplaceLetterhead(): Promise<boolean> {
  const text = _t(
    'Asl kolontitulda rasm yoki jadval bor. Sahifa raqami qoʻyilsa, undan faqat matni qoladi. Davom etilsinmi?',
  )
  const answer = await modal(_t('Kolontitul'), h('p', null, text), [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Davom etish'), value: true, primary: true },
  ])
  // Whatever else the dialog yields, such as no answer, counts as a refusal.
  return answer === true
}
