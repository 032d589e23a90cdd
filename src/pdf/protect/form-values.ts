// What was filled into a form, as a table for spreadsheets.

import { _t } from '../../shell/texts/translate'
import type { PdfDocument } from '../lib/engine'

interface Widget {
  id?: string
  type?: string
  value?: unknown
  exportValues?: unknown
  buttonValue?: unknown
  kidIds?: unknown
}

/**
 * Fields are quoted for a semicolon as well as a comma, since spreadsheets split at one or the
 * other. A quote inside is doubled: a;"b" becomes "a;""b""".
 */
const cell = (text: string): string => (/["\r\n,;]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

/** Undefined for a file without fields. */
export async function formCsv(pdf: PdfDocument): Promise<string | undefined> {
  // A failed read counts as a form without fields and ends in undefined, not in an error.
  const fields = ((await pdf.getFieldObjects().catch(() => null)) ?? {}) as Record<string, Widget[]>
  const names = fields instanceof Map ? [...fields.keys()] : Object.keys(fields)
  if (names.length === 0) return undefined
  // What was typed since opening goes before the value in the file. An unticked box gives false,
  // which passes through and still overrules the file; null and undefined do not.
  const typed = (widget: Widget | undefined): unknown =>
    (widget?.id &&
      (pdf.annotationStorage.getRawValue(widget.id) as { value?: unknown } | undefined)?.value) ??
    undefined
  const rows = names.map(name => {
    const all = (fields instanceof Map ? fields.get(name) : fields[name]) as Widget[]
    // Entries that have kids or lack an id are left out. If none is left, the row has the name
    // alone.
    const widgets = all.filter(({ id, kidIds }) => id && !kidIds)
    const [first] = widgets
    return [name, first?.type ?? '', valueIn(first?.type, widgets, typed)]
  })
  return [[_t('Maydon'), _t('Turi'), _t('Qiymat')], ...rows]
    .map(row => `${row.map(cell).join(',')}\r\n`)
    .join('')
}

function valueIn(
  type: string | undefined,
  widgets: readonly Widget[],
  typed: (one?: Widget) => unknown,
): string {
  const [first] = widgets
  if (type === 'radiobutton') {
    // The comparison binds tighter than ??, so it decides only for a button with nothing typed.
    const on = widgets.find(widget => typed(widget) ?? widget.value === widget.exportValues)
    return String(on ? (on.exportValues ?? on.buttonValue ?? '') : (first?.value ?? ''))
  }
  if (type === 'checkbox') {
    const on = typed(first) ?? (Boolean(first?.value) && first?.value !== 'Off')
    return on ? _t('Ha') : _t('Yoʻq')
  }
  const value = typed(first) ?? first?.value ?? ''
  // Choices a and b become "a; b", which cell then quotes because of the semicolon.
  return Array.isArray(value) ? value.join('; ') : String(value)
}
