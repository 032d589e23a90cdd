// Edits the outline in its tab of the side panel. The file gets it as one change, when the user saves the outline.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { field } from '../../shell/ui/fields'
import { icon } from '../../shell/ui/icons'
import { confirm, modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { changeFile } from '../file/change-file'
import { refused } from '../file/out/output'
import type { SidePanel } from '../find/side-panel'
import { readText } from '../lib/page-text'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'
import { underProgress } from '../tools/progress'
import { goToDestination } from '../view/layers/links'
import { fromHeadings } from './headings'
import { readOutline } from './read-outline'
import { insertByPlace, MOVES, type OutlineItem, type OutlineRow, rowsOf } from './tree'
import { withOutline } from './write-outline'

/**
 * The names are keys of MOVES and the order is that of the buttons. Removing has its own button
 * behind these.
 */
const TOOLS = [
  ['up', 'Yuqoriga'],
  ['down', 'Pastga'],
  ['outdent', 'Tashqariga'],
  ['indent', 'Ichkariga'],
] as const

/**
 * The rest of the program gets the command, the button and the element; the tree itself stays
 * inside the editor.
 */
export interface OutlineEditor {
  commands: PdfCommands
  /** What the tab shows while the outline is edited. */
  element(): HTMLElement | undefined
  /** The way in, at the top of the tab. */
  button(): HTMLElement
}

/**
 * The state is held in the four variables below. The element exists just while the outline is
 * edited, the tree is changed in place, and after each change the whole editor is drawn anew. The
 * file isn't touched before save.
 */
export function createOutlineEditor(screen: PdfScreen, side: SidePanel): OutlineEditor {
  let tree: OutlineItem[] = []
  let isDirty = false
  let selected: OutlineItem | undefined
  let element: HTMLElement | undefined

  async function start(): Promise<void> {
    const { file } = screen
    if (!file) return
    if (file.isLocked) return void refused()
    // When editing is already under way, the tab is merely opened again and unsaved changes stay.
    if (!element) {
      const read = await readOutline(file.pdf)
      // Another file may have been opened during the reading; this outline would then belong to
      // the wrong one.
      if (screen.file !== file) return
      tree = read
      isDirty = false
      selected = undefined
      element = h('div', { class: 'outline-editor' })
      draw()
    }
    side.open('outline')
  }

  // Gives up the changes without asking. The element goes first, so that the refreshed tab no
  // longer gets the editor; the tree left behind is replaced at the next start.
  function stop(): void {
    element = undefined
    side.refresh()
  }

  async function save(): Promise<void> {
    // With nothing changed, the file is spared a rewrite and the editor just closes.
    if (!isDirty) return stop()
    const tool = (plain: Uint8Array) => withOutline(plain, tree)
    // The new bytes end the editing.
    if (await attempt(() => changeFile(screen, _t('Mundarijani saqlash'), tool, { keepMarks: true })))
      toast(_t('Mundarija saqlandi. Faylga yozish uchun «Saqlash»'), 3500)
  }

  // Any edit of the tree has to end here. Rows hold the index and the list of their entry, which
  // are out of date after a move, and drawing makes new ones.
  function changed(): void {
    isDirty = true
    draw()
  }

  function draw(): void {
    if (!element) return
    const rows = rowsOf(tree)
    // Read from the old list before it is thrown away; at the first drawing there is none, and 0
    // is taken.
    const scrolled = $('.outline-rows', element)?.scrollTop ?? 0
    // The focused button won't survive the drawing, so its title is remembered instead. With the
    // focus outside the editor this is null, and drawing doesn't pull it in.
    const focused = element.contains(document.activeElement)
      ? document.activeElement?.getAttribute('title')
      : null
    const list = h(
      'div',
      { class: 'outline-rows' },
      rows.length > 0
        ? rows.map(rowOf)
        : h(
            'p',
            { class: 'side-hint' },
            _t(
              'Mundarija boʻsh. «Joriy joyga» bilan xatchoʻp qoʻshing yoki «Sarlavhalardan» avtomatik yarating.',
            ),
          ),
    )
    const button = (label: string, act: () => unknown, look = 'pbtn') =>
      h('button', { type: 'button', class: look, onclick: act }, label)
    element.replaceChildren(
      h(
        'div',
        { class: 'outline-tools' },
        withIcon('plus', _t('Joriy joyga'), _t('Joriy sahifaga xatchoʻp qoʻshish'), () => attempt(addHere)),
        withIcon('toc', _t('Sarlavhalardan'), _t('Katta shriftli sarlavhalardan mundarija yaratish'), () =>
          attempt(build),
        ),
      ),
      list,
      movesOf(rows.find(({ item }) => item === selected)),
      h(
        'div',
        { class: 'outline-foot' },
        button(_t('Bekor qilish'), stop),
        button(_t('Saqlash'), save, 'pbtn primary'),
      ),
    )
    // Waits until the list has been put in, since an element that isn't laid out can't hold a
    // scroll position. The selected row then moves into view if it lies outside.
    list.scrollTop = scrolled
    const chosen = $('.outline-item.on > .outline-entry', list)
    chosen?.scrollIntoView({ block: 'nearest' })
    // Who works by keyboard goes on where he was.
    const same = focused && $<HTMLButtonElement>(`.outline-moves [title="${CSS.escape(focused)}"]`, element)
    // A disabled button can't take the focus: when an entry has been moved up to the first place,
    // the focus goes from that tool to the selected row.
    if (focused !== null) (same && !same.disabled ? same : chosen)?.focus({ preventScroll: true })
  }

  function rowOf({ item, depth }: OutlineRow): HTMLElement {
    const isSelected = item === selected
    const style = { fontWeight: item.bold ? '600' : '', fontStyle: item.italic ? 'italic' : '' }
    // Selecting draws the list again, which replaces the very button that was clicked.
    const choose = () => {
      selected = item
      draw()
      go(item)
    }
    return h(
      'div',
      { class: isSelected ? 'outline-item on' : 'outline-item', style: { paddingLeft: `${depth * 14}px` } },
      h(
        'button',
        {
          type: 'button',
          class: 'outline-entry',
          title: item.page ? _t('{n}-sahifa', { n: item.page }) : null,
          style,
          // The detail counts clicks in a row: the first selects, the second renames. Pressing a
          // key on the button gives 0 and so selects.
          onclick: (event: MouseEvent) => (event.detail > 1 ? rename(item) : choose()),
        },
        item.title,
      ),
      h('span', { class: 'outline-page' }, item.page ?? ''),
    )
  }

  /** They stand under the list, so that no row moves when another one is selected. */
  function movesOf(row: OutlineRow | undefined): HTMLElement {
    const tool = (picture: string, label: string, act: (row: OutlineRow) => unknown, can: boolean) =>
      h('button', {
        type: 'button',
        class: 'btn',
        title: label,
        'aria-label': label,
        disabled: !can,
        html: icon(picture),
        // The row is the one from the last drawing, in step with the tree because each change
        // draws again.
        onclick: () => row && act(row),
      })
    // The selection follows the entry itself, not its index, so it stays on an entry that moves.
    // After a removal no row matches it, and the tools are disabled.
    const move = (name: keyof typeof MOVES) => (chosen: OutlineRow) => {
      MOVES[name].run(chosen)
      changed()
    }
    return h(
      'div',
      { class: 'outline-moves', role: 'toolbar', 'aria-label': _t('Xatchoʻp') },
      TOOLS.map(([name, label]) => tool(name, _t(label), move(name), Boolean(row && MOVES[name].can(row)))),
      tool('pen', _t('Nomini oʻzgartirish'), ({ item }) => rename(item), Boolean(row)),
      tool('trash', _t('Oʻchirish'), move('remove'), Boolean(row)),
    )
  }

  function go({ page, top }: OutlineItem): void {
    const { file, view } = screen
    // Pages count from 0 in a destination and from 1 in the outline. The nulls leave the left edge
    // and the zoom open; an entry without a page leads nowhere here.
    if (file && page) void goToDestination(file, view, [page - 1, { name: 'XYZ' }, null, top, null])
  }

  async function rename(item: OutlineItem): Promise<void> {
    const title = await ask(_t('Xatchoʻp nomi'), item.title, _t('Saqlash'))
    // Cancelling and an empty name both leave the old title.
    if (!title) return
    item.title = title
    changed()
  }

  async function addHere(): Promise<void> {
    const { area, file, view } = screen
    if (!file) return
    const page = view.current
    const { left, top, width } = area.getBoundingClientRect()
    // Looks 12 pixels below the upper edge, in the middle of the view. If that point isn't on the
    // current page, the entry gets no height and stands for the whole page.
    const point = { x: left + width / 2, y: top + 12 }
    const place = view.pageAt(point)?.n === page ? view.pointAt(point) : undefined
    const where = _t('{n}-sahifa', { n: page })
    const { items } = await readText(await file.pdf.getPage(page))
    const text = items.map(one => ('str' in one ? one.str : '')).join(' ')
    // Trimmed again after the cut, as the sixtieth sign may be a space. A page without text, such
    // as a scan, offers its number as the name.
    const begin = text.replace(/\s+/g, ' ').trim().slice(0, 60).trim()
    const title = await ask(_t('Xatchoʻp qoʻshish'), begin || where, _t('Qoʻshish'), where)
    if (!title) return
    const looks = { bold: false, italic: false, color: null, url: null }
    // Selected before it is drawn, so that the new row is marked and scrolled into view.
    selected = { title, page, top: place?.y ?? null, ...looks, kids: [] }
    insertByPlace(tree, selected)
    changed()
  }

  async function build(): Promise<void> {
    const { file } = screen
    const text = _t('Hozirgi mundarija oʻrniga sarlavhalardan yangisi yaratiladi. Davom etilsinmi?')
    // Asks just when there are entries to lose; an empty outline is filled at once.
    if (!file || (tree.length > 0 && !(await confirm(_t('Sarlavhalardan'), text, _t('Yaratish'))))) return
    const found = await underProgress(_t('Sarlavhalar qidirilmoqda'), tell => fromHeadings(file.pdf, tell))
    // The search takes a while and may bring no result, or end when another file is open; either
    // way the tree stays.
    if (!found || screen.file !== file) return
    if (found.length === 0) return toast(_t('Sarlavha topilmadi — xatchoʻplarni qoʻlda qoʻshing'), 4000)
    tree = found
    // The old selection belonged to the tree that was just replaced.
    selected = undefined
    changed()
  }

  // The tree was read from the file before, so editing ends with it and the next start reads anew.
  screen.on('opened', () => {
    element = undefined
  })
  const button = () =>
    withIcon('bookmarkAdd', _t('Mundarijani tahrirlash'), '', () => void start(), 'pbtn outline-edit')
  return {
    commands: {
      editOutline: {
        label: 'Mundarija',
        tip: 'Mundarija (xatchoʻplar): qoʻshish, nomini oʻzgartirish, tartiblash, sarlavhalardan yaratish',
        icon: 'bookmarkAdd',
        run: start,
      },
    },
    element: () => element,
    button,
  }
}

const withIcon = (picture: string, label: string, tip: string, act: () => unknown, look = 'btn') =>
  h(
    'button',
    { type: 'button', class: look, title: tip || null, onclick: act },
    h('span', { html: icon(picture) }),
    label,
  )

/** Undefined when nothing came of it. */
async function ask(title: string, value: string, yes: string, where?: string): Promise<string | undefined> {
  const input = h('input', { class: 'inp', value })
  const body = h('div', null, where && h('p', null, where), field(_t('Nomi'), input))
  const sure = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: yes, value: true, primary: true },
  ])
  // A blank field gives an empty string, which the callers treat like a cancelled question.
  return sure ? input.value.trim() : undefined
}
