/*
 * Runs saving, undo and the keeping of unsaved work on a real screen, mostly with changes that
 * arrive while something else is still under way. The native bridge and the `writeMarks` hook are
 * replaced where a test needs them: `saveFile` answers with the chosen place, and `writeMarks`
 * gives back a copy of the bytes. What a test changes inside `saveFile` falls between the snapshot
 * of the work and the moment when the screen takes over the saved bytes. The bridge is global, so
 * a test that publishes one takes it away again at its end.
 */
import { PDFDocument } from '@cantoo/pdf-lib'
import { expect, test, vi } from 'vitest'
import { publish } from '../../../shell/base/publish'
import type { Mark } from '../../screen/mark'
import { isDirty } from '../../screen/screen'
import { emptyPages, openScreen } from '../../testing'
import { startFields } from '../../view/layers/fields'
import { changeFile, undo } from '../change-file'
import type { OpenFile } from '../opening/open-file'
import { type PendingWork, startPending } from '../pending'
import { changeMarks } from '../steps'
import { valuesOf } from '../values'
import { createSaving } from './save'

const note = (id: string): Mark => ({ type: 'note', id, page: 1, color: '#fde047', pt: [10, 10], text: id })
const ids = (marks: readonly Mark[]) => marks.map(({ id }) => id)

test('marks made while the file is being written stay; a cancelled save changes nothing', async () => {
  const screen = await openScreen(await emptyPages(1))
  const written: string[][] = []
  screen.hooks.writeMarks = async (bytes, marks) => {
    written.push(ids(marks))
    // It has to be a copy: showSaved compares by identity and opens the file again only when the
    // bytes are another array.
    return bytes.slice()
  }
  // Null acts as a closed dialog. In the second round there is a path, and only then does the stub
  // add a mark.
  let place: string | null = null
  publish({
    mavrenNative: {
      async saveFile() {
        if (place) changeMarks(screen, [...screen.unsaved.marks, note('keyin')])
        return place
      },
    },
  })
  const saving = createSaving(screen, startPending(screen))
  changeMarks(screen, [note('avval')])
  await saving.save()
  // After the cancelled save the mark, its one undo step and the missing handle are all as before.
  expect([ids(screen.unsaved.marks), screen.unsaved.steps.length, screen.record?.handle]).toEqual([
    ['avval'],
    1,
    undefined,
  ])

  place = '/tmp/Ijara.pdf'
  await saving.save()
  // Both saves wrote only the first mark; the one added during the second save was in neither and
  // therefore stays unsaved.
  expect(written).toEqual([['avval'], ['avval']])
  expect(ids(screen.unsaved.marks)).toEqual(['keyin'])
  expect(screen.record).toMatchObject({ name: 'Ijara', handle: { path: place } })
  publish({ mavrenNative: undefined })
})

test('a mark that is taken away while it is being written stays away', async () => {
  const screen = await openScreen(await emptyPages(1))
  const { file } = screen
  screen.hooks.writeMarks = async bytes => bytes.slice()
  const saveMeanwhile = async () => {
    // Replaces the whole list, so the mark that was just written is gone from the unsaved ones.
    // showSaved then keeps the old file open and sets `changed`, instead of showing bytes that
    // still hold that mark.
    changeMarks(screen, [note('qoladi')])
    return '/tmp/Ijara.pdf'
  }
  publish({ mavrenNative: { saveFile: saveMeanwhile } })
  changeMarks(screen, [note('ketadi')])
  await createSaving(screen, startPending(screen)).save()
  expect([ids(screen.unsaved.marks), screen.file === file, isDirty(screen)]).toEqual([['qoladi'], true, true])
  publish({ mavrenNative: undefined })
})

test('a place to be blacked out stays marked after saving, for the file still holds what it covers', async () => {
  const screen = await openScreen(await emptyPages(1))
  screen.hooks.writeMarks = async bytes => bytes.slice()
  publish({ mavrenNative: { saveFile: async () => '/tmp/Ijara.pdf' } })
  changeMarks(screen, [
    note('yozildi'),
    { type: 'redact', id: 'pasport', page: 1, color: '#dc2626', rect: [0, 0, 9, 9] },
  ])
  await createSaving(screen, startPending(screen)).save()
  expect(ids(screen.unsaved.marks)).toEqual(['pasport'])
  publish({ mavrenNative: undefined })
})

test('who types into a field while the file is saved and the view zooms loses neither letters nor the field', async () => {
  const sheets = await PDFDocument.create()
  sheets
    .getForm()
    .createTextField('ism')
    .addToPage(sheets.addPage([300, 400]))
  const screen = await openScreen(await sheets.save())
  startFields(screen)
  const field = () => screen.area.querySelector<HTMLInputElement>('.annotationLayer input')
  await expect.poll(field).not.toBeNull()
  const first = field()
  first?.focus()
  document.execCommand('insertText', false, 'Gʻan')
  // Not awaited, so that the next letter is typed while the save is still running.
  const saved = createSaving(screen, startPending(screen)).save()
  document.execCommand('insertText', false, 'i')
  await saved
  document.execCommand('insertText', false, 'yev')
  // The saved file brings a new input element. Focus and text must have moved into it: the three
  // pieces typed so far make up the whole name.
  await expect.poll(() => field() !== first).toBe(true)
  expect([document.activeElement, field()?.value]).toEqual([field(), 'Gʻaniyev'])
  screen.view.setZoom(2)
  // Typing goes on right after the zoom, without a wait, so the field has to be usable at once.
  document.execCommand('insertText', false, 'a')
  expect([field()?.value, valuesOf(screen.file as OpenFile)]).toMatchObject([
    'Gʻaniyeva',
    { [field()?.getAttribute('data-element-id') ?? '']: { value: 'Gʻaniyeva' } },
  ])
})

test('taking a tool back also brings the marks back that it had written into the file', async () => {
  const screen = await openScreen(await emptyPages(1))
  screen.hooks.writeMarks = async bytes => bytes.slice()
  changeMarks(screen, [note('bir')])
  // The tool gets a file with the mark already written in, which is why no unsaved mark is left
  // beside the two new pages.
  expect(await changeFile(screen, '', () => emptyPages(2))).toBe(true)
  expect([screen.view.pages.length, ids(screen.unsaved.marks)]).toEqual([2, []])
  changeMarks(screen, [note('ikki')])

  const states: unknown[] = []
  // Three steps back: first the mark made after the tool, then the tool itself, which returns the
  // one-page file with its mark unsaved again, and last that mark.
  for (let step = 0; step < 3; step++) {
    await undo(screen)
    states.push([screen.view.pages.length, ids(screen.unsaved.marks), screen.unsaved.changed])
  }
  expect(states).toEqual([
    [2, [], true],
    [1, ['bir'], false],
    [1, [], false],
  ])
})

test('a tool that gives no readable file leaves everything as it was', async () => {
  const screen = await openScreen(await emptyPages(1))
  screen.hooks.writeMarks = async bytes => bytes.slice()
  changeMarks(screen, [note('bir')])
  expect(await changeFile(screen, '', async () => new Uint8Array([1, 2, 3]))).toBe(false)
  expect([screen.view.pages.length, ids(screen.unsaved.marks), screen.unsaved.changed]).toEqual([
    1,
    ['bir'],
    false,
  ])
})

test('steady work is kept every two seconds, with the words of an open field', async () => {
  const screen = await openScreen(await emptyPages(1))
  startPending(screen)
  screen.hooks.draft = () => note('yozilmoqda')
  const begun = performance.now()
  // A change every 100 ms keeps restarting the rest of 700 ms, so that rest alone would never end.
  // Only the limit of 2000 ms since the first waiting change brings the write about; the ten
  // seconds merely stop a failing test.
  while (!screen.record?.pending && performance.now() - begun < 10_000) {
    changeMarks(screen, [note('avval')])
    await new Promise(resolve => setTimeout(resolve, 100))
  }
  const { annots = [] } = (screen.record?.pending ?? {}) as PendingWork
  // The draft of the open field comes after the finished marks, though it is not among the unsaved
  // marks of the screen.
  expect(ids(annots)).toEqual(['avval', 'yozilmoqda'])
})

test('where a password can’t be put back, nothing is written without asking', async () => {
  const screen = await openScreen(await emptyPages(1))
  // Only the flag is set and no lock is given, which together with a mark is the case where
  // mayLosePassword asks.
  screen.file = { ...(screen.file as OpenFile), isProtected: true }
  const saveFile = vi.fn()
  publish({ mavrenNative: { saveFile } })
  changeMarks(screen, [note('bir')])
  // Can't be awaited yet: the save stands still until the question is answered below.
  const saved = createSaving(screen, startPending(screen)).save()
  await expect.poll(() => document.querySelector('.modal')?.textContent).toContain('nusxa parolsiz boʻladi')
  document.querySelector<HTMLElement>('.mfoot .pbtn:not(.primary)')?.click()
  await saved
  // After the refusal no place was asked for, and the mark still counts as unsaved.
  expect([saveFile.mock.calls.length, isDirty(screen)]).toEqual([0, true])
  publish({ mavrenNative: undefined })
})
