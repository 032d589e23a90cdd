// What was typed into the fields of a form. The library keeps it until the file is written.
import type { FormValues, OpenFile } from './opening/open-file'

export function valuesOf({ pdf }: OpenFile): FormValues | null {
  const { map } = pdf.annotationStorage.serializable as { map: Map<string, Record<string, unknown>> | null }
  return map?.size ? structuredClone(Object.fromEntries(map)) : null
}

export function setValues({ pdf }: OpenFile, values: FormValues): void {
  for (const [id, value] of Object.entries(values)) pdf.annotationStorage.setValue(id, structuredClone(value))
}

/** What was typed since; null when nothing was. */
export function valuesSince(before: FormValues | null, now: FormValues | null): FormValues | null {
  // What is null isn't there.
  const text = (value: unknown) => JSON.stringify(value, (_key, part) => part ?? undefined)
  const newer = Object.entries(now ?? {}).filter(([id, value]) => text(value) !== text(before?.[id]))
  return newer.length > 0 ? Object.fromEntries(newer) : null
}

/** The signs of oʻ, gʻ and the tutuq as their twins among quotation marks. */
export const withTwins = (text: string): string => text.replaceAll('ʻ', '‘').replaceAll('ʼ', '’')

/**
 * Runs `write` while the signs of oʻ, gʻ and the tutuq are drawn with their twins among quotation marks: hardly any form
 * has a font with the real ones. The values themselves keep them.
 */
export async function withDrawnSigns<T>({ pdf }: OpenFile, write: () => Promise<T>): Promise<T> {
  const storage = pdf.annotationStorage
  const values =
    (storage.serializable as { map: Map<string, Record<string, unknown>> | null }).map ?? new Map()
  const changed = [...values].flatMap(([id, { value, formattedValue }]) =>
    typeof value === 'string' && !formattedValue && /[ʻʼ]/.test(value) ? [{ id, value }] : [],
  )
  for (const { id, value } of changed) storage.setValue(id, { formattedValue: withTwins(value) })
  try {
    return await write()
  } finally {
    for (const { id } of changed) storage.setValue(id, { formattedValue: null })
  }
}
