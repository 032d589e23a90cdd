// One action on many files. They are worked on one after the other; what came of them is saved together, and one that
// fails doesn't stop the others.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { pickFiles } from '../../workspace/files/pick-files'
import { protectionOf, readFile } from '../file/opening/read-file'
import { plainCopy, protectedAgain } from '../file/out/output'
import { progress, type Tell } from '../tools/progress'
import { saveFiles } from '../tools/save-files'
import { type BatchAction, type BatchName, batchActions } from './actions'

/**
 * Asks for an action and files, then works through the files in turn. For each one workOn opens
 * it, makes a plain copy if it is protected, runs the action and protects the result again.
 * Results gather in a map under free names, failures in a list, and neither is lost when a later
 * file fails. A cancel is different: it throws out of the loop, so nothing is saved.
 */
const TITLE = 'Koʻp fayl bilan ishlash'

interface Choice {
  name: BatchName
  text: string
}

export async function workOnMany(): Promise<void> {
  const choice = await ask()
  const files = choice ? await pickFiles('application/pdf,.pdf') : []
  if (!choice || files.length === 0) return
  const stop = new AbortController()
  const step = progress(_t(TITLE), { cancel: () => stop.abort() })
  const made = new Map<string, Uint8Array>()
  const failed: string[] = []
  try {
    for (const [done, file] of files.entries()) {
      const text = `${file.name} (${done + 1} / ${files.length})`
      const tell: Tell = async (part, all) => {
        // With 5 files, 3 of 10 parts into the second one, the bar stands at 1 + 0.3 = 1.3 of 5. A
        // total of 0 is taken as 1, which avoids dividing by zero.
        step.set(done + part / Math.max(1, all), files.length, text)
        // The page has to live, or nobody could cancel.
        await new Promise(resolve => setTimeout(resolve))
        // Checked after the pause, because a click on cancel can only be handled during it.
        stop.signal.throwIfAborted()
      }
      // Shows the file's name before the reading begins. It stands outside the inner try, so a
      // cancel here leaves the loop directly.
      await tell(0, 1)
      try {
        const bytes = await workOn(file, choice, tell, stop.signal)
        if (bytes) made.set(freeName(file.name, made), bytes)
        else failed.push(`${file.name}: ${_t('parol kiritilmadi')}`)
      } catch (error) {
        // A cancel during the work lands here too; throwing it again keeps it from being listed as
        // a failed file.
        stop.signal.throwIfAborted()
        console.warn(`${file.name} was left out`, error)
        failed.push(`${file.name}: ${(error as Error).message}`)
      }
    }
  } finally {
    step.close()
  }
  if (failed.length > 0) await tellFailed(failed, made.size)
  if (made.size > 0 && (await saveFiles(_t(batchActions[choice.name].label), [...made])))
    toast(_t('{n} ta fayl tayyor', { n: made.size }), 3500)
}

/** Null when the user gave no password. What was protected is protected again. */
async function workOn(
  file: File,
  { name, text }: Choice,
  tell: Tell,
  signal: AbortSignal,
): Promise<Uint8Array | null> {
  const bytes = new Uint8Array(await file.arrayBuffer())
  // Any error while reading becomes this one message; a null result is no error and means that no
  // password was given.
  const open = await readFile(bytes, undefined, file.name).catch(() => {
    throw new Error(_t('PDF fayl buzilgan yoki PDF emas'))
  })
  if (!open) return null
  try {
    const plain = open.isProtected ? await plainCopy(open, bytes, _t(TITLE)) : bytes
    if (!plain) return null
    const made = await batchActions[name].run({ plain, pdf: open.pdf, text, tell, signal })
    // Without this await the finally block would destroy the document before the protecting had
    // ended.
    return await protectedAgain(made, await protectionOf(open))
  } finally {
    await open.pdf.loadingTask.destroy()
  }
}

/** Files of different folders may have one name. */
function freeName(name: string, taken: ReadonlyMap<string, unknown>): string {
  const stem = name.replace(/\.pdf$/i, '')
  let free = `${stem}.pdf`
  // If "Report.pdf" is taken, the next tries are "Report (2).pdf" and "Report (3).pdf".
  for (let n = 2; taken.has(free); n++) free = `${stem} (${n}).pdf`
  return free
}

async function ask(): Promise<Choice | undefined> {
  const action = dropDown(
    (Object.entries(batchActions) as [BatchName, BatchAction][]).map(([name, { label }]) => [
      name,
      _t(label),
    ]),
  )
  const input = h('input', { class: 'inp', autocomplete: 'off' })
  const label = h('span')
  const row = h('label', { class: 'field' }, label, input)
  // The cast is needed because the table keeps narrow types, in which some actions have no asks at
  // all.
  const asked = () => (batchActions[action.value as BatchName] as BatchAction).asks
  const show = () => {
    const text = asked()
    row.hidden = !text
    label.textContent = text ? _t(text) : ''
    // Emptied at every change, so a watermark text can't be left over as a password.
    input.value = ''
  }
  action.addEventListener('change', show)
  show()
  const note = _t('Asl fayllar oʻzgarmaydi: natijalar alohida, bir nechta boʻlsa bitta ZIP faylda saqlanadi.')
  const body = h(
    'div',
    { class: 'pdf-ask' },
    field(_t('Amal'), action),
    row,
    h('p', { class: 'side-hint' }, note),
  )
  // The same body is shown again after a missing text, so the chosen action stays.
  for (;;) {
    const sure = await modal(_t(TITLE), body, [
      { label: _t('Bekor qilish'), value: false },
      { label: _t('Fayllarni tanlash'), value: true, primary: true },
    ])
    if (!sure) return undefined
    const text = input.value.trim()
    // Spaces alone count as no text after the trim; an action that asks for nothing passes with an
    // empty one.
    if (text || !asked()) return { name: action.value as BatchName, text }
    toast(_t('Avval matnni yozing'), 3000)
  }
}

const tellFailed = (failed: readonly string[], made: number) =>
  modal(
    _t('Baʼzi fayllar qoldirildi'),
    h(
      'div',
      null,
      h('p', null, _t('{n} ta fayl tayyor', { n: made })),
      h(
        'ul',
        null,
        failed.map(text => h('li', null, text)),
      ),
    ),
  )
