/*
 * Runs the print dialog in a browser against a shell with one made-up printer, and checks which
 * way the pages leave it: through the request's `direct`, as PDF jobs through the shell's `run`,
 * or through `fallback`. The tests give it small PDFs, work its fields by value and its buttons by
 * label, and wait for the promise of `open` before they look at the calls.
 */
import * as writer from '@cantoo/pdf-lib'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { $$, need } from '../../shell/base/dom'
import type { NativePrint, PrintJob } from '../../shell/base/native'
import { publish } from '../../shell/base/publish'
import { publishPdfLibraries } from '../testing'
import { PrintCenter } from './print-center'
import type { PrintRequest } from './request'

const run = vi.fn<NonNullable<NativePrint['run']>>()

beforeAll(publishPdfLibraries)
// `run` is shared by the tests, so its calls and answers are cleared first; the reset also takes
// away the default answer, which is then given again.
beforeEach(() => {
  run.mockReset().mockResolvedValue({ ok: true })
  publish({ mavrenNative: { print: { printers: async () => [{ name: 'hp' }], run } } })
})

async function pages(count: number): Promise<Uint8Array> {
  const document = await writer.PDFDocument.create()
  for (let i = 0; i < count; i++) document.addPage([595.28, 841.89])
  return document.save()
}

/** Opens the dialog with its sheets in sight; `done` resolves when it is gone. */
async function opened(request: Partial<PrintRequest>): Promise<{ done: Promise<void> }> {
  const done = PrintCenter.open({
    ...{ kind: 'doc', name: 'Ariza', getPdf: () => pages(5), fallback: () => {} },
    ...request,
  })
  await vi.waitFor(() => need('.print-sheet canvas'))
  // The promise is wrapped in an object because an async function that returns a bare promise
  // waits for it, and the test could then never press a button.
  return { done }
}

/**
 * Finds the field by one of its options, so the value must be found in no earlier field of the
 * dialog.
 */
function choose(value: string): void {
  const select = need<HTMLSelectElement>(`.print-choices select:has(> [value="${value}"])`)
  select.value = value
  // Setting a value by code raises no event. These must bubble, for some listeners sit on an
  // element around the fields.
  for (const kind of ['input', 'change']) select.dispatchEvent(new Event(kind, { bubbles: true }))
}

/**
 * Tries again until a button with exactly this label is there, which also covers buttons that
 * appear only after an earlier step.
 */
const press = (label: string) =>
  vi.waitFor(() => {
    const button = $$('.mfoot button').find(one => one.textContent === label)
    if (!button) throw new Error(label)
    button.click()
  })

test('plain pages are printed by the screen itself; a refusal is told, and the dialog stays as it was', async () => {
  const direct = vi.fn<NonNullable<PrintRequest['direct']>>()
  // The first try is refused and later ones succeed, so the second press shows that the dialog can
  // still be used and kept its choices.
  direct.mockResolvedValueOnce({ ok: false, reason: 'Qogʻoz tugadi' }).mockResolvedValue({ ok: true })
  const { done } = await opened({ direct })
  choose('notepad')
  await press('Chop etish')
  await vi.waitFor(() => expect(document.body.textContent).toContain('Qogʻoz tugadi'))
  await press('Chop etish')
  await done
  expect(direct.mock.lastCall).toMatchObject([
    { deviceName: 'hp', duplexMode: 'shortEdge', pageRanges: null },
  ])
  expect(run).not.toHaveBeenCalled()
})

test('both sides by hand are two jobs of as many sheets, with the paper turned in between', async () => {
  const { done } = await opened({ direct: async () => ({ ok: true }) })
  choose('hand')
  await press('Chop etish')
  await press('Davom etish')
  await done
  const jobs = run.mock.calls.map(([job]: [PrintJob]) => [job.pageCount, job.duplexMode])
  // Five pages need three sheets. Only two pages are left for the backs, yet the second job also
  // has three sides, so that every sheet goes through again.
  expect(jobs).toEqual([
    [3, 'simplex'],
    [3, 'simplex'],
  ])
})

test('another part of the document is asked for, and never printed by the screen as the first one', async () => {
  const direct = vi.fn(async () => ({ ok: true }))
  // The two parts differ in length, so the number in the pager tells which one has arrived.
  const getPdf = vi.fn((scope: string | null) => pages(scope === 'all' ? 4 : 1))
  const scopes = [
    { k: 'one', t: 'Shu varaq' },
    { k: 'all', t: 'Hammasi' },
  ]
  const { done } = await opened({ direct, getPdf, scopes })
  choose('all')
  // Printing must wait for the new part, or the press could still meet the first one.
  await vi.waitFor(() => expect(need('.print-pager').textContent).toContain('4'))
  await press('Chop etish')
  await done
  expect(run.mock.lastCall?.[0]).toMatchObject({ pageCount: 4 })
  expect(direct).not.toHaveBeenCalled()
})

test('without pages the dialog goes, says so, and leaves printing to the screen', async () => {
  const fallback = vi.fn()
  // No button is pressed here: `open` has to resolve by itself.
  await PrintCenter.open({ kind: 'doc', name: 'Ariza', getPdf: async () => null, fallback })
  expect(fallback).toHaveBeenCalledOnce()
  expect([document.querySelector('.modal'), document.body.textContent]).toEqual([
    null,
    expect.stringContaining('Chop etishga tayyorlab boʻlmadi'),
  ])
})
