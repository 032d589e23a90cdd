// Leads from a list of recipients to the finished letters.
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { $$, h } from '../../shell/base/dom'
import { native } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { pageFor } from '../../workspace/files/file-types'
import { Store } from '../../workspace/store/documents'
import type { Editor } from '../editing/editor'
import { drawClauseNumbers } from '../layout/clause-numbers'
import { loadMergeData, type MergeData } from './merge-data'
import { copiesName, hasFields, insertField, letterFor, mergedLetters, unfilled } from './merge-fields'

/**
 * What the merge needs of the open document: its name, asked for when the letters are stored, and
 * the autosave that writes and leaves it.
 */
export interface MergedDocument {
  name: () => string
  autosave: AutosaveHandle
}

/** Stays for the next time, as long as the page lives. */
let data: MergeData | null = null

/**
 * One body element lives as long as the dialog, and draw refills it after each step. The chosen
 * list is kept outside the function, so a second opening starts with that list, but again at its
 * first record.
 */
export async function mailMerge(editor: Editor, document: MergedDocument): Promise<void> {
  let record = 0
  const body = h('div', { class: 'merge' })
  // Everything is built anew, since list, record and fields in the document all show in several
  // places. Clicks on buttons fire no change event, so one is sent by hand; it bubbles out of the
  // body to whoever listens around it.
  const draw = () => {
    body.replaceChildren(...(data ? withData(data) : [intro()]), chooseFile())
    body.dispatchEvent(new Event('change', { bubbles: true }))
  }

  const chooseFile = () =>
    h(
      'button',
      {
        type: 'button',
        class: data ? 'pbtn' : 'pbtn primary',
        onclick: async () => {
          const chosen = await loadMergeData()
          // Null stands for a choice given up as well as for a file without a list. The former
          // list and record then stay as they are.
          if (!chosen) return
          data = chosen
          // The new list may be shorter than the old index.
          record = 0
          draw()
        },
      },
      data ? _t('Boshqa fayl tanlash...') : _t('Maʼlumot faylini tanlash (Excel, CSV)...'),
    )

  const step = (by: number, { rows }: MergeData) => {
    // Goes round at both ends: with 3 rows, one step back from 0 gives (0 - 1 + 3) % 3 = 2. Adding
    // the length once is enough for steps of 1, and listOf gives no list without rows, so the
    // divisor is not 0.
    record = (record + by + rows.length) % rows.length
    draw()
  }

  // The handlers made here hold this very list. They are replaced together with it, because
  // choosing a file draws again.
  const withData = (list: MergeData): HTMLElement[] => {
    const { name, cols, rows, hidden } = list
    const arrow = (sign: string, label: string, by: number) =>
      h('button', { type: 'button', class: 'btn', 'aria-label': label, onclick: () => step(by, list) }, sign)
    return [
      h('p', null, _t('{fayl}: {n} ta yozuv', { fayl: name, n: rows.length })),
      ...(hidden ? [h('p', null, _t('Roʻyxatda yashirilgan {n} ta yozuv olinmadi.', { n: hidden }))] : []),
      h('h4', null, _t('Maydon qoʻshish (kursor turgan joyga)')),
      h(
        'div',
        { class: 'merge-fields' },
        cols.map(column =>
          h(
            'button',
            {
              type: 'button',
              class: 'pbtn',
              // A press would move the focus to the button, and the field is meant for the place
              // of the cursor in the text.
              onmousedown: (event: MouseEvent) => event.preventDefault(),
              onclick: () => {
                insertField(editor, column)
                // A new field changes the preview, may settle a warning and takes away the hint
                // that there are none.
                draw()
              },
            },
            `«${column}»`,
          ),
        ),
      ),
      h('h4', null, _t('Koʻrib chiqish')),
      h(
        'div',
        { class: 'merge-steps' },
        arrow('‹', _t('Oldingi yozuv'), -1),
        h('span', { role: 'status' }, _t('{i} / {n} yozuv', { i: record + 1, n: rows.length })),
        arrow('›', _t('Keyingi yozuv'), 1),
      ),
      preview(list),
      ...warnings(list),
      ...(hasFields(editor)
        ? []
        : [
            h('p', { class: 'muted' }, _t('Hujjatda hali maydon yoʻq — yuqoridagi tugmalar bilan qoʻshing.')),
          ]),
    ]
  }

  // A missing column costs text, as its field becomes empty in the letters; a typed name costs
  // nothing but stays the same in each of them. Texts that do not apply are false and fall out at
  // the end.
  const warnings = ({ cols }: MergeData): HTMLElement[] => {
    const { missing, typed } = unfilled(editor, cols)
    const named = (names: readonly string[]) => names.map(name => `«${name}»`).join(', ')
    return [
      missing.length > 0 &&
        _t('Roʻyxatda bunday ustun yoʻq, joyi boʻsh qoladi: {nomlar}', { nomlar: named(missing) }),
      typed.length > 0 &&
        _t('Bular oddiy matn, toʻldirilmaydi: {nomlar}. Oʻrniga yuqoridagi tugma bilan maydon qoʻying.', {
          nomlar: named(typed),
        }),
    ].flatMap(text => (text ? h('p', { class: 'merge-warning', role: 'alert' }, text) : []))
  }

  // Shows the current record as its letter will read. Drawing the clause numbers waits in a
  // microtask, which runs after draw has put the box into the body, since draw does all its work
  // in one go.
  const preview = (list: MergeData) => {
    const box = h('div', {
      class: 'page merge-preview',
      style: { fontFamily: fontStack(editor.settings.font), fontSize: `${editor.settings.fontSize}pt` },
    })
    // Without a suffix for copies the names of notes and lists stay as they are: a single letter
    // has nothing to be kept apart from.
    const letter = h('div', null, letterFor(editor.html(), list, list.rows[record] ?? []))
    for (const notes of $$('.notes', letter)) notes.remove()
    box.innerHTML = sanitizeHtml(letter.innerHTML)
    // The preview is for reading, so what the markup says about editing is dropped.
    for (const piece of $$('[contenteditable]', box)) piece.removeAttribute('contenteditable')
    // Once it is on the page
    queueMicrotask(() => drawClauseNumbers(box, editor.settings.tabStop))
    return box
  }

  draw()
  const ok = await modal(_t('Ommaviy xat'), body, [
    { label: _t('Yopish'), value: false },
    {
      label: _t('Birlashtirib, yangi hujjat yaratish'),
      value: true,
      primary: true,
      // Without a list or a field there would be nothing to fill in. Fields are looked up in the
      // document itself, so those from an earlier session count too.
      enabled: () => data !== null && hasFields(editor),
    },
  ])
  if (ok && data) await merge(editor, document, data)
}

/**
 * Stores the letters as a document of their own and then opens it; the letter with its fields is
 * not changed. The order matters: the open document is saved first, as in a shell its window is
 * about to go elsewhere, and the new one must be stored before its address is opened. The settings
 * are cloned, so nested values are not shared with the editor, and tracking of changes is off in
 * the copy.
 */
async function merge(editor: Editor, { autosave, name }: MergedDocument, list: MergeData): Promise<void> {
  const n = list.rows.length
  const id = Store.newId()
  await autosave.saveNow()
  await Store.put({
    id,
    type: 'doc',
    name: copiesName(name(), n),
    updated: Date.now(),
    html: mergedLetters(editor.html(), list),
    settings: { ...structuredClone(editor.settings), track: false },
  })
  toast(_t('{n} ta xat tayyor — yangi hujjatda ochildi', { n }), 3500)
  const address = `${pageFor('doc')}?id=${id}`
  // A shell has one window; a browser keeps the letter open beside them.
  if (native()) void autosave.navigate(address)
  else window.open(address, '_blank')
}

const intro = () =>
  h(
    'p',
    null,
    _t(
      'Bir xil xatni koʻp kishiga tayyorlash: Excel yoki CSV faylda har qator — bitta oluvchi, birinchi qator — ustun nomlari (masalan: Ism, Manzil, Summa).',
    ),
  )
