// The fields of the document in a list, where they are renamed and removed.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { modal, prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { changeFile } from '../file/change-file'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'
import { withoutFields, withRenamedField } from './write-fields'

/** What the engine tells of each place of a field. */
interface Place {
  id?: string
  /**
   * Looked up in TYPES; one without an entry there, or no type at all, is listed as text.
   */
  type?: string
  /**
   * Counted from 0; the list shows it from 1.
   */
  page?: number
  kidIds?: readonly string[]
}

const TYPES: Readonly<Record<string, string>> = {
  checkbox: 'Belgilash katagi',
  radiobutton: 'Variant',
  combobox: 'Roʻyxat',
  listbox: 'Roʻyxat',
  signature: 'Imzo',
}

const kindOf = ({ type = 'text' }: Place = {}): string => _t(TYPES[type] ?? 'Matn')

/**
 * Shows the list, waits until it is closed, and only then changes the file, once at most: either
 * one field gets its new name or the ticked ones are removed.
 */
export async function showFieldList(screen: PdfScreen): Promise<void> {
  // Without a file, or when reading fails, the list of fields comes out empty and a toast takes
  // the place of the dialog.
  const records = await screen.file?.pdf.getFieldObjects().catch(() => null) // A broken form is none.
  const fields = Object.entries((records ?? {}) as Record<string, readonly Place[]>)
  if (fields.length === 0) return toast(_t('Bu PDFʼda toʻldiriladigan maydonlar yoʻq'), 3000)
  const marked = new Set<string>()
  // Filled in by a row's button and read after the dialog has closed.
  let renamed: { from: string; to: string } | undefined
  const rows = fields.map(([name, places]) => {
    // One field can have several places. The first with an id and no kids is preferred; failing
    // that, the very first speaks for the field.
    const place = places.find(({ id, kidIds }) => id && !kidIds) ?? places[0]
    // Page 0 is shown as 1; a missing or negative number leaves the page out of the row.
    const where =
      typeof place?.page === 'number' && place.page >= 0 ? _t('{n}-sahifa', { n: place.page + 1 }) : ''
    const box = h('input', {
      type: 'checkbox',
      'aria-label': _t('Oʻchirish'),
      // Kept by name, so a tick covers all places of the field.
      onchange: () => void (box.checked ? marked.add(name) : marked.delete(name)),
    })
    const rename = async ({ currentTarget }: Event) => {
      // Has to be looked up before the wait for the prompt: currentTarget is null once the event
      // has been handled.
      const close = (currentTarget as Element).closest('.modal')?.querySelector<HTMLElement>('.pbtn')
      const to = (await prompt(_t('Maydon nomi'), _t('Yangi nom'), name))?.trim()
      // A cancelled, blank or unchanged name leaves the list open with its ticks.
      if (!to || to === name) return
      // Set before the click, since closing the dialog lets the code after it go on and look here.
      renamed = { from: name, to }
      close?.click()
    }
    return h(
      'div',
      { class: 'field-row' },
      h(
        'label',
        null,
        box,
        h('span', null, name, h('small', null, [kindOf(place), where].filter(Boolean).join(' · '))),
      ),
      h('button', {
        type: 'button',
        class: 'btn',
        title: _t('Nomini oʻzgartirish'),
        'aria-label': _t('Nomini oʻzgartirish'),
        html: icon('pen'),
        onclick: rename,
      }),
    )
  })
  const body = h(
    'div',
    null,
    h('p', null, _t('Oʻchiriladiganlarini belgilang.')),
    h('div', { class: 'field-rows' }, rows),
  )
  const sure = await modal(_t('Maydonlar roʻyxati'), body, [
    { label: _t('Yopish'), value: false },
    { label: _t('Belgilanganlarni oʻchirish##maydon'), value: true, primary: true },
  ])
  // A new name goes before the ticks: fields marked for removal in the same dialog then stay in
  // the document.
  if (renamed) {
    const { from, to } = renamed
    const tool = (plain: Uint8Array) => withRenamedField(plain, from, to)
    if (await attempt(() => changeFile(screen, _t('Maydon nomi'), tool, { keepMarks: true })))
      toast(_t('Nomi oʻzgartirildi. Faylga yozish uchun «Saqlash»'), 3000)
  } else if (sure && marked.size > 0) {
    // The toast appears only when the attempt reports success. The file in view is changed by
    // then, but saving is left to the reader.
    const tool = (plain: Uint8Array) => withoutFields(plain, [...marked])
    if (await attempt(() => changeFile(screen, _t('Maydonlarni oʻchirish'), tool, { keepMarks: true })))
      toast(_t('{n} ta maydon oʻchirildi. Faylga yozish uchun «Saqlash»', { n: marked.size }), 3500)
  }
}
