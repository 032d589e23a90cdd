// The kinds of fields that can be added to a page.

export type FieldKind = 'text' | 'multi' | 'check' | 'date'

export interface KindFacts {
  label: string
  icon: string
  /** What a field is called when the user says nothing else. */
  name: string
  /** Of a field that is put down by a click, in points. */
  width: number
  height: number
}

export const KINDS: Readonly<Record<FieldKind, KindFacts>> = {
  text: { label: 'Matn maydoni', icon: 'field', name: 'Maydon', width: 180, height: 18 },
  multi: { label: 'Koʻp qatorli matn', icon: 'para', name: 'Izoh##maydon', width: 220, height: 60 },
  check: { label: 'Belgilash katagi', icon: 'check', name: 'Belgi##maydon', width: 14, height: 14 },
  date: { label: 'Sana', icon: 'calendar', name: 'Sana', width: 80, height: 18 },
}
