// The page-number menu: puts a paragraph with the number into header or footer, in place of an earlier one.

import { $$, esc, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { fragment, type Slot } from './fragments'
import { isLetterhead, mayReplaceLetterhead } from './header-dialog'
import { changePage } from './room'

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
        action: () => setNumber(editor, slot, `<p style="text-align:${align}">${content}</p>`),
      })
      const number = field('PAGE')
      const ofAll = `${esc(_t('Sahifa'))} ${number} / ${field('NUMPAGES')}`
      return [
        entry(_t('Pastda, markazda: 1'), 'footer', 'center', number),
        entry(_t('Pastda, oʻngda: 1'), 'footer', 'right', number),
        entry(_t('Pastda: Sahifa 1 / 10'), 'footer', 'center', ofAll),
        entry(_t('Yuqorida, oʻngda: 1'), 'header', 'right', number),
        '-',
        { cmd: 'headerFooter', label: _t('Kolontitulni tahrirlash...') },
        { label: _t('Sahifa raqamini olib tashlash'), icon: 'trash', action: () => setNumber(editor) },
      ]
    },
  },
}

function hasNumbers({ settings }: Editor): boolean {
  const shown = [fragment(settings, 'header'), fragment(settings, 'footer'), settings.hf?.firstFooter]
  return shown.some(html => html?.includes('data-f="PAGE"'))
}

/** Without a place the number is only taken away. A letterhead that came with the file isn't replaced unasked. */
function setNumber(editor: Editor, slot?: Slot, paragraph = ''): void {
  if (isLetterhead(editor))
    void mayReplaceLetterhead().then(may => {
      if (may) putNumber(editor, slot, paragraph)
    })
  else putNumber(editor, slot, paragraph)
}

function putNumber(editor: Editor, slot: Slot | undefined, paragraph: string): void {
  const { settings } = editor
  const plain = { diffFirst: false, firstHeader: '', firstFooter: '', ...settings.hf }
  const header = withoutNumber(fragment(settings, 'header'))
  // The older form of numbering is replaced like any other.
  const footer = withoutNumber(fragment(settings, 'footer'))
  void changePage(editor, {
    pageNumbers: false,
    hf: {
      ...plain,
      src: 'own',
      header: slot === 'header' ? paragraph + header : header,
      footer: slot === 'footer' ? footer + paragraph : footer,
    },
  })
}

/** Takes out the paragraphs that hold nothing but a page number. */
function withoutNumber(html: string): string {
  const box = h('div', { html })
  for (const paragraph of $$('p', box)) {
    const words = (paragraph.textContent ?? '').replaceAll(_t('Sahifa'), '').replace(/[\d/\s]/g, '')
    if (paragraph.querySelector('.fld') && !words) paragraph.remove()
  }
  return box.innerHTML
}
