// What was typed into the fields of a form. The library keeps it until the file is written.
import type { FormValues, OpenFile } from './open-file'

export function valuesOf({ pdf }: OpenFile): FormValues | null {
  const { map } = pdf.annotationStorage.serializable as { map: Map<string, Record<string, unknown>> | null }
  return map?.size ? structuredClone(Object.fromEntries(map)) : null
}

export function setValues({ pdf }: OpenFile, values: FormValues): void {
  for (const [id, value] of Object.entries(values)) pdf.annotationStorage.setValue(id, structuredClone(value))
}

/** What was typed since; null when nothing was. */
export function valuesSince(before: FormValues | null, now: FormValues | null): FormValues | null {
  const newer = Object.entries(now ?? {}).filter(
    ([id, value]) => JSON.stringify(value) !== JSON.stringify(before?.[id]),
  )
  return newer.length > 0 ? Object.fromEntries(newer) : null
}
