// The page-number menu: puts a paragraph with the number into header or footer, in place of an earlier one.

import { HEADER_TEXTS } from '../../richtext/model/page-settings'
import { $$, esc, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { changedHeaders, holdsMore } from './changed-headers'
import { fragment, type Slot } from './fragments'
import { changePage } from './room'

/**
 * The 1 is a placeholder that filled() replaces for each page. The class also lets withoutNumber
 * find the paragraph again.
 */
const field = (name: 'PAGE' | 'NUMPAGES') =>
  `<span class="fld" data-f="${name}" contenteditable="false">1</span>`

export const pageNumberCommands: CommandTable = {
  pageNumbers: {
    label: 'Sahifa raqamlari',
    short: 'Sahifa\nraqamlari',
    tip: 'Sahifa raqami: pastda, yuqorida, «Sahifa 1 / 10»',
    icon: 'pageNum',
    on: hasNumbers,
    menu(editor) {
      const entry = (label: string, slot: Slot, align: string, content: string): MenuItem => ({
        label,
        action: () => void setNumber(editor, slot, `<p style="text-align:${align}">${content}</p>`),
      })
      const number = field('PAGE')
      // The word must be the same translation that withoutNumber strips. Otherwise an earlier
      // "Sahifa 1 / 10" would look like real words, and a second number would land beside it.
      const ofAll = `${esc(_t('Sahifa'))} ${number} / ${field('NUMPAGES')}`
      return [
        entry(_t('Pastda, markazda: 1'), 'footer', 'center', number),
        entry(_t('Pastda, oʻngda: 1'), 'footer', 'right', number),
        entry(_t('Pastda: Sahifa 1 / 10'), 'footer', 'center', ofAll),
        entry(_t('Yuqorida, oʻngda: 1'), 'header', 'right', number),
        '-',
        { cmd: 'headerFooter', label: _t('Kolontitulni tahrirlash...') },
        { label: _t('Sahifa raqamini olib tashlash'), icon: 'trash', action: () => void setNumber(editor) },
      ]
    },
  },
}

/**
 * Goes by the field in the stored markup. Through fragment() the older flag counts as well, since
 * it yields a footer with that field.
 */
function hasNumbers({ settings }: Editor): boolean {
  const shown = [fragment(settings, 'header'), fragment(settings, 'footer'), settings.hf?.firstFooter]
  return shown.some(html => html?.includes('data-f="PAGE"'))
}

/** Without a place the number is only taken away. A letterhead that came with the file isn't replaced unasked. */
async function setNumber(editor: Editor, slot?: Slot, paragraph = ''): Promise<void> {
  const { settings } = editor
  const plain = { diffFirst: false, firstHeader: '', firstFooter: '', ...settings.hf }
  // The older form of numbering is replaced like any other.
  const [header, footer] = (['header', 'footer'] as const).map(text =>
    withoutNumber(fragment(settings, text)),
  )
  // The number goes to the outer edge: above the other words of a header, below those of a footer.
  const hf = changedHeaders(settings.hf, {
    ...plain,
    header: slot === 'header' ? paragraph + header : header,
    footer: slot === 'footer' ? footer + paragraph : footer,
  })
  // Compares before and after, so the question comes only if a text really loses its pictures or
  // tables. A number for the footer leaves a letterhead in the header unchanged, and nobody is
  // asked.
  const isReplaced = HEADER_TEXTS.some(text => holdsMore(settings.hf, text) && !holdsMore(hf, text))
  if (!isReplaced || (await (await import('./header-dialog')).mayReplaceLetterhead()))
    await changePage(editor, { pageNumbers: false, hf })
}

/** Takes out the paragraphs that hold nothing but a page number. */
function withoutNumber(html: string): string {
  const box = h('div', { html })
  const numbers = $$('p', box).filter(paragraph => {
    // "Sahifa 3 / 10" leaves nothing and is taken out if it has a field. "Hisobot 3" leaves a word
    // and stays.
    const words = (paragraph.textContent ?? '').replaceAll(_t('Sahifa'), '').replace(/[\d/\s]/g, '')
    return paragraph.querySelector('.fld') && !words
  })
  for (const paragraph of numbers) paragraph.remove()
  // With nothing taken out, the very same string goes back. Markup written anew by the browser
  // could differ, and changedHeaders would take the text for a changed one.
  return numbers.length > 0 ? box.innerHTML : html
}
