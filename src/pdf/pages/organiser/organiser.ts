// The page organiser: a screen of its own over the pages, where they are put in order. What is done here becomes one
// change of the document when the user goes back or saves.

import { $, $$, h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { icon } from '../../../shell/ui/icons'
import { toast } from '../../../shell/ui/toast'
import { pickFiles } from '../../../workspace/files/pick-files'
import { undo } from '../../file/change-file'
import { nameOf } from '../../file/name'
import type { Saving } from '../../file/out/save'
import { isDirty, type PdfScreen } from '../../screen/screen'
import { attempt } from '../../tools/attempt'
import type { Go } from '../../tools/new-document'
import { PDF_FILES, PICTURE_FILES } from '../page-commands'
import { extract, split } from '../parts'
import { emptyLike, sheetsOfAll, sourcesOf } from './add-sheets'
import { startDragging } from './drag-sheets'
import { createGrid } from './grid'
import { organiserKeys } from './organiser-keys'
import { inserted, isUnchanged, rangeOf, type Sheet, type Source, sheetsOf, turned } from './plan'
import { writePlan } from './write-plan'

/** Gives what goes back. */
export function openOrganiser(screen: PdfScreen, saving: Saving, go: Go, closed: () => void): () => unknown {
  // Needs an open file; the command checks this before it calls. The object itself matters, not
  // only its pdf: `isUnchanged` compares sources by identity.
  let own: Source = { pdf: (screen.file as NonNullable<typeof screen.file>).pdf }
  let sheets: readonly Sheet[] = sheetsOf(own)
  // Whole lists are kept as steps. This is cheap, as a change makes a new list and shares the
  // sheets that it leaves alone.
  let before: (readonly Sheet[])[] = []
  let after: (readonly Sheet[])[] = []
  const added = new Set<Source>()
  /** One thing at a time: files are read and written meanwhile. */
  let isBusy = false

  const grid = createGrid(showState)
  const area = h('div', { class: 'org-area' }, grid.element)
  const status = h('span', { class: 'save-status', role: 'status', 'data-state': 'warn' })
  const summary = h('span')

  // Each button goes through `doOne`, so a press while files are read or written does nothing.
  const button = (label: string, picture: string, act: () => unknown, look = 'btn') =>
    h(
      'button',
      { type: 'button', class: look, title: label, onclick: () => void doOne(act) },
      h('span', { html: icon(picture) }),
      h('span', { class: 'lbl' }, label),
    )
  // `sheets` and `grid.picked` are read at the press, not when the button is made, so these work
  // on the list of that moment.
  const needsPicked = [
    button(_t('Chapga##turn'), 'rotCcw', () => change(turned(sheets, grid.picked, -90))),
    button(_t('Oʻngga##turn'), 'rotCw', () => change(turned(sheets, grid.picked, 90))),
    button(_t('Oʻchirish'), 'trash', remove),
  ]
  const takeOut = button(_t('Ajratib olish##pages'), 'extract', () =>
    onWritten(range => extract(screen, range, go)),
  )
  const undoButton = button(_t('Bekor qilish##undo'), 'undo', undoLast, 'btn org-icon')
  // The arrow is needed: `change` and `begin` put new arrays into `after` and `before`, and arrays
  // bound here once would be stale.
  const redoButton = button(_t('Qaytarish'), 'redo', () => back(after, before), 'btn org-icon')
  const leaveButton = button(_t('Orqaga'), 'back', leave)

  const element = h(
    'div',
    {
      class: 'org no-print',
      role: 'dialog',
      'aria-modal': 'true',
      'aria-label': _t('Sahifalarni boshqarish'),
    },
    h(
      'header',
      { class: 'org-bar' },
      leaveButton,
      h('strong', { class: 'org-name' }, nameOf(screen)),
      h('span', { class: 'fmt-badge' }, 'PDF'),
      status,
      h('span', { class: 'space' }),
      undoButton,
      redoButton,
      button(_t('Saqlash'), 'save', save, 'btn primary'),
    ),
    h(
      'div',
      { class: 'org-tools', role: 'toolbar', 'aria-label': _t('Asboblar') },
      h('div', null, needsPicked),
      h(
        'div',
        null,
        button(_t('PDF qoʻshish'), 'mergeP', () => addFiles(PDF_FILES)),
        button(_t('Rasm qoʻshish'), 'img2pdf', () => addFiles(PICTURE_FILES)),
        button(_t('Boʻsh sahifa'), 'newfile', addEmpty),
      ),
      h(
        'div',
        null,
        takeOut,
        button(_t('PDFʼni boʻlish'), 'splitP', () => onWritten(() => split(screen))),
      ),
    ),
    area,
    h(
      'footer',
      { class: 'statusbar' },
      summary,
      h('span', { class: 'space' }),
      h('span', { class: 'org-hint' }, _t('Tartibni oʻzgartirish uchun sahifani suring')),
    ),
  )

  // Reads the buttons and texts made above, so it must not run before they exist. The index is
  // that of the first picked sheet and is shown only when a single one is picked: index 2 reads as
  // page 3.
  function showState(): void {
    const index = sheets.findIndex(({ id }) => grid.picked.has(id))
    const { size } = grid.picked
    summary.textContent =
      size > 1
        ? _t('{i} ta sahifa tanlangan, jami {n}', { i: size, n: sheets.length })
        : size === 1
          ? _t('{i}-sahifa, jami {n}', { i: index + 1, n: sheets.length })
          : _t('Jami {n} ta sahifa', { n: sheets.length })
    for (const one of [...needsPicked, takeOut]) one.disabled = size === 0
    // Undo stays possible with no step in the list, as long as the last step of the document can
    // be taken back.
    undoButton.disabled = before.length === 0 && !screen.unsaved.steps.at(-1)?.before
    redoButton.disabled = after.length === 0
    // Two things count as unsaved: a list that differs from the document, and a document that
    // differs from its saved file.
    status.textContent = isUnchanged(sheets, own) && !isDirty(screen) ? '' : _t('Saqlanmagan')
  }

  async function doOne(act: () => unknown): Promise<void> {
    // A second action is dropped, not queued. Otherwise a list could change while `write` is still
    // turning it into a document.
    if (isBusy) return
    isBusy = true
    await attempt(async () => act())
    isBusy = false
  }

  function change(next: readonly Sheet[]): void {
    // Each change ends the way forward: after an undo and a new change, the lists in `after` no
    // longer follow from what is shown.
    before = [...before, sheets]
    after = []
    sheets = next
    grid.show(sheets)
  }

  // Serves undo and redo with the stacks swapped. With A in `before` and B shown, undo shows A and
  // puts B into `after`; redo does the reverse. An empty stack changes nothing.
  function back(from: (readonly Sheet[])[], to: (readonly Sheet[])[]): void {
    const last = from.pop()
    if (!last) return
    to.push(sheets)
    sheets = last
    grid.show(sheets)
  }

  /** Behind the changes of the list lie those that are in the document already. */
  async function undoLast(): Promise<void> {
    // Steps of the list go first, as they are newer than the document's. Only when none is left is
    // the document itself taken a step back.
    if (before.length > 0) back(before, after)
    else if (screen.unsaved.steps.at(-1)?.before) await undo(screen)
  }

  function remove(): void {
    const left = sheets.filter(({ id }) => !grid.picked.has(id))
    if (left.length === sheets.length) return
    // A document needs a page, so removing all of them is refused and the list stays as it was.
    if (left.length === 0) {
      toast(_t('Kamida bitta sahifa qolishi kerak'), 3000)
      return
    }
    const place = sheets.findIndex(({ id }) => grid.picked.has(id))
    // Picks what moved into the gap. Of five pages with 2 and 4 removed, `place` is 1 and page 3
    // is chosen; with only page 5 removed, 4 is capped to 3 and page 4 is chosen.
    const next = left[Math.min(place, left.length - 1)]
    change(left)
    if (next) grid.choose(next.id, { shiftKey: false, ctrlKey: false, metaKey: false })
  }

  function add(sources: readonly Source[]): void {
    if (sources.length === 0) return
    // Remembered until `dropAdded`, even if the addition is undone, because redo may bring its
    // sheets back and they need their pdf.
    for (const source of sources) added.add(source)
    const fresh = sheetsOfAll(sources)
    change(inserted(sheets, grid.picked, fresh))
    // The new sheets become the picked ones, so that files added next stand behind them.
    grid.pick(fresh.map(({ id }) => id))
    $(`[data-id="${fresh[0]?.id}"]`, grid.element)?.scrollIntoView({ block: 'nearest' })
  }

  async function addFiles(accept: string): Promise<void> {
    const files = await pickFiles(accept)
    if (files.length > 0) add(await sourcesOf(files))
  }

  async function addEmpty(): Promise<void> {
    // The model is the last picked sheet, or the last of all: the same one that `inserted` puts
    // the empty page behind.
    const like = sheets.findLast(({ id }) => grid.picked.has(id)) ?? sheets.at(-1)
    if (like) add(await emptyLike(like))
  }

  /** True when the document is as the list is. */
  async function write(): Promise<boolean> {
    // An unchanged list is not written, so going back without changes adds no step to the
    // document.
    return isUnchanged(sheets, own) || writePlan(screen, own, sheets)
  }

  async function save(): Promise<void> {
    // The list must be in the document before the file is saved. When writing is refused or
    // cancelled, nothing is saved.
    if (await write()) await saving.save()
    showState()
  }

  /** Parts are taken from the document itself. */
  async function onWritten(work: (range: string) => Promise<unknown>): Promise<void> {
    // The range is taken before writing, since the list may begin anew with other ids. It counts
    // places in the list, which are the page numbers of the written document: page 5 moved to the
    // front is "1".
    const range = rangeOf(sheets, grid.picked)
    if (await write()) await work(range)
  }

  async function leave(): Promise<void> {
    // If the list could not be written the organiser stays open, so the arrangement isn't lost.
    if (await write()) end()
  }

  /** Other bytes are shown: the list begins anew with them. */
  function begin(): void {
    const { file } = screen
    // Skips a pdf that the list already stands for, and does nothing once the organiser has been
    // taken off the page.
    if (!file || file.pdf === own.pdf || !element.isConnected) return
    // The new sheets get new ids, so the picked ones are remembered by place. Places beyond the
    // end of a shorter list fall away below.
    const places = sheets.flatMap(({ id }, index) => (grid.picked.has(id) ? [index] : []))
    own = { pdf: file.pdf }
    sheets = sheetsOf(own)
    before = []
    after = []
    // Comes after the lists and both stacks are replaced, so that none of them still holds a sheet
    // of a destroyed source.
    dropAdded()
    grid.show(sheets)
    grid.pick(places.flatMap(index => sheets[index]?.id ?? []))
  }

  function dropAdded(): void {
    for (const { pdf } of added) void pdf.loadingTask.destroy()
    added.clear()
  }

  function end(): void {
    // The page must be awake again before it gets the focus at the end, since an inert element
    // can't take it.
    for (const one of asleep) one.inert = false
    stopKeys()
    // The grid is stopped before the sources that its sheets belong to are destroyed.
    grid.stop()
    dropAdded()
    element.remove()
    closed()
    screen.area.focus({ preventScroll: true })
  }

  // While dragging, only the grid shows the new order and `sheets` stays as it is. A drop is
  // therefore one step to undo, and a drag without a result just shows `sheets` again.
  const breakOff = startDragging(grid, area, {
    sheets: () => sheets,
    preview: next => grid.show(next),
    drop(next) {
      if (next) change(next)
      else grid.show(sheets)
    },
  })
  const stopKeys = organiserKeys(grid, {
    all: () => grid.pick(sheets.map(({ id }) => id)),
    remove: () => doOne(remove),
    undo: () => doOne(undoLast),
    redo: () => doOne(() => back(after, before)),
    save: () => doOne(save),
    // Writes without closing: the user may come back to a page that was only hidden and go on.
    leave: () => doOne(write),
    // Escape first breaks off a drag; only when there is none does it leave.
    escape: () => breakOff() || doOne(leave),
  })

  // Gathered before the organiser is appended, so it doesn't put itself to sleep. What was inert
  // already is left out, and `end` won't wake it. Toasts stay usable.
  const asleep = $$('body > :not(script, .toast)').filter(one => !one.inert)
  for (const one of asleep) one.inert = true
  document.body.append(element)
  screen.on('opened', begin)
  grid.show(sheets)
  // `view.current` counts from 1, the list from 0.
  const current = sheets[screen.view.current - 1]
  if (current) grid.choose(current.id, { shiftKey: false, ctrlKey: false, metaKey: false })
  return () => doOne(leave)
}
