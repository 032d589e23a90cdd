// The table of contents: one block, built from the headings when somebody asks for it, never by itself. Only its page
// numbers are brought up to date before they go on paper.
import { headingNumbers, levelOf } from '../../richtext/model/heading-numbers'
import { anchorEl } from '../../richtext/surface/primitives'
import { $, $$, childHolding, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { isCountedLike, numberAt } from '../headers/fragments'
import type { PageView } from '../layout/page-view'
import { bookmarkOf, docHeadings, goToHeading, textOfHeading } from './headings'

const LEVELS = [1, 2, 3, 4]

export interface Contents {
  commands: CommandTable
  /** Corrects the page numbers of the entries that are there. */
  countPages(): void
  /** Rows of the context menu on the contents. */
  items(editor: Editor, at: { target: Element }): readonly MenuItem[]
}

/**
 * Takes one block, though a document may hold several. The context menu and page counting don't go
 * through here, so they reach the others too.
 */
const blockIn = ({ root }: Editor): HTMLElement | null => $('div.toc', root)

/**
 * A missing, unreadable or zero depth becomes 3, and the rest is held within 1 to 6: "9" gives 6,
 * "-2" gives 1. Depths above the four in the menu are therefore kept on a rebuild.
 */
const levelsOf = ({ dataset }: HTMLElement): number =>
  Math.min(6, Math.max(1, Math.round(Number(dataset.levels)) || 3))

export function startContents(editor: Editor, pages: PageView): Contents {
  /** Every pass moves what stands below: the numbers are read after the pages were counted anew. */
  function build(block: HTMLElement): void {
    const levels = levelsOf(block)
    const title = $('.toc-title', block)
    // A new block is still empty and gets a title. One that has lines but no title stays without
    // it when rebuilt.
    const hasTitle = title !== null || block.childElementCount === 0
    const headings = docHeadings(editor, levels)
    // The look that a file gives to its lines holds for new ones.
    const looks = new Map($$('p', block).map(({ className, dataset }) => [className, dataset]))
    // Looks are found by the exact class name, and where several lines share one, the last line
    // counts. The map has to be filled before the block is emptied, since afterwards its lines
    // can't be found there.
    const lookOf = (kind: string) => {
      const { own, letters } = looks.get(kind) ?? {}
      return { 'data-own': own, 'data-letters': letters }
    }
    block.replaceChildren()
    if (hasTitle)
      block.append(
        h('p', { class: 'toc-title', ...lookOf('toc-title') }, title?.textContent || _t('Mundarija')),
      )
    const numberOf = headingNumbers(editor.root)
    // Each entry gets an empty number span, kept at the same index as its heading, so that the
    // pages can be filled in once everything stands. Asking for the bookmark also writes one onto
    // a heading that has none.
    const numbers = headings.map(heading => {
      const number = h('span', { class: 'toc-n' })
      block.append(
        h(
          'p',
          {
            class: `toc-${levelOf(heading)}`,
            'data-bm': bookmarkOf(editor, heading),
            ...lookOf(`toc-${levelOf(heading)}`),
          },
          h('span', { class: 'toc-t' }, numberOf(heading) + textOfHeading(heading)),
          number,
        ),
      )
      return number
    })
    // This line carries no bookmark, so clicks and page counting pass over it.
    if (headings.length === 0)
      block.append(
        h(
          'p',
          { class: 'toc-empty' },
          _t('Sarlavhalar yoʻq — matnga «Sarlavha 1–3» uslubini bering va mundarijani yangilang'),
        ),
      )
    const count = () =>
      headings.forEach((heading, at) => {
        const number = numbers[at]
        if (number) number.textContent = numberAt(editor, heading)
      })
    pages.update()
    count()
    // The numbers themselves may break a line, and so move a heading to the next page.
    pages.update()
    count()
  }

  function insert(levels: number): void {
    editor.restoreSel()
    editor.checkpoint()
    // An existing block is rebuilt where it stands with the new depth, so choosing from the menu
    // again doesn't add a second one.
    const block = blockIn(editor) ?? newBlock()
    // Must come before the build, which reads the depth from the block.
    block.dataset.levels = String(levels)
    build(block)
    editor.edits.unmarked('beside')
    editor.changed()
    if (docHeadings(editor, levels).length === 0) toast(_t('Hujjatda sarlavha topilmadi'), 3500)
  }

  function newBlock(): HTMLElement {
    const block = h('div', { class: 'toc', contenteditable: 'false' })
    // The block goes before the top-level element that holds the caret, never inside a table or
    // list. With no such element, or with the caret in the notes, it goes to the start of the
    // document.
    const place = childHolding(editor.root, anchorEl(editor))
    if (place instanceof Element && !place.matches('.notes')) place.before(block)
    else editor.root.prepend(block)
    return block
  }

  function update(block: HTMLElement): void {
    editor.checkpoint()
    build(block)
    editor.edits.unmarked('beside')
    editor.changed()
    toast(_t('Mundarija yangilandi'))
  }

  // Unlike a build, this keeps entries and their text and touches only numbers that differ. An
  // entry is skipped when its heading is gone, has no page number, or when its last element isn't
  // the number span.
  function countPages(): void {
    const entries = $$('.toc p[data-bm]', editor.root)
    if (entries.length === 0) return
    pages.update()
    // Where a mark stands twice, the first one bears it.
    const headings = new Map(
      $$('[data-bm]', editor.root)
        .filter(one => !one.closest('.toc'))
        .reverse()
        .map(heading => [heading.dataset.bm, heading]),
    )
    const old = entries.flatMap(({ dataset, lastElementChild: number }) => {
      const heading = headings.get(dataset.bm)
      const page = heading && numberAt(editor, heading)
      if (!page || !number?.matches('.toc-n')) return []
      return isCountedLike(number.textContent, page) && number.textContent !== page ? [{ number, page }] : []
    })
    // Leaving before the checkpoint means that a count without differences adds no undo step and
    // reports no change.
    if (old.length === 0) return
    editor.checkpoint()
    for (const { number, page } of old) number.textContent = page
    editor.changed()
  }

  const updateItem = (block: HTMLElement): MenuItem => ({
    label: _t('Mundarijani yangilash'),
    icon: 'replace',
    action: () => update(block),
  })

  // Listening on the root rather than on entries keeps clicks working after a rebuild has replaced
  // them all.
  editor.root.addEventListener(
    'click',
    ({ target }) => {
      const entry = target instanceof Element ? target.closest<HTMLElement>('.toc p[data-bm]') : null
      // The entry bears the same mark as its heading, so matches inside contents are left out, or
      // the click would find the entry itself.
      const heading =
        entry && $$(`[data-bm="${entry.dataset.bm}"]`, editor.root).find(one => !one.closest('.toc'))
      if (heading) goToHeading(editor, heading)
    },
    { signal: editor.signal },
  )

  return {
    countPages,
    commands: {
      tocMenu: {
        label: 'Mundarija',
        tip: 'Sarlavhalardan avtomatik mundarija',
        icon: 'tocdoc',
        menu() {
          // Looked up at each opening, so the row for updating shows only while there are
          // contents.
          const block = blockIn(editor)
          const choices = LEVELS.map(
            (n): MenuItem => ({
              label: _t('Mundarija: {n} daraja', { n }),
              icon: 'tocdoc',
              action: () => insert(n),
            }),
          )
          return block ? [updateItem(block), '-', ...choices] : choices
        },
      },
    },
    items(_, { target }) {
      // Works on the block that was clicked, which needn't be the first in the document.
      const block = target.closest<HTMLElement>('div.toc')
      if (!block) return []
      return [
        updateItem(block),
        {
          label: _t('Mundarijani oʻchirish'),
          icon: 'trash',
          action: () => {
            editor.checkpoint()
            block.remove()
            editor.changed()
          },
        },
      ]
    },
  }
}
