// The built-in templates with their content, in the interface language of the page. This is what the script
// `scripts/templates.js` holds; editors reach it through `open-template.ts`.

import type { PageSettings } from '../../richtext/model/page-settings'
import { currentLanguage } from '../../shell/texts/translate'
import type { Workbook } from '../../workbook/workbook'
import { keptTogether } from '../official/kit/together'
import { documentTitles, workbookTitles } from './catalogue'
import { application } from './documents/application'
import { employmentCertificate } from './documents/certificate'
import { letter } from './documents/letter'
import { explanation, memorandum } from './documents/notes'
import { businessOrder } from './documents/order'
import type { Form } from './documents/parts'
import { powerOfAttorney } from './documents/power-of-attorney'
import { budget } from './workbooks/budget'
import { invoice } from './workbooks/invoice'

/**
 * Besides the built-in papers, `documentTemplate` shapes official ones like this too.
 */
export interface DocumentTemplate {
  key: string
  title: string
  html: string
  /** Laid over the settings of a new document. */
  settings?: Partial<PageSettings>
}

export interface WorkbookTemplate {
  key: string
  title: string
  wb: Workbook
}

/**
 * `fromScript` takes these property names as its argument, and pictures search the lists by key.
 */
export interface Templates {
  docs: readonly DocumentTemplate[]
  sheets: readonly WorkbookTemplate[]
}

/** Margins of 2, 1.5, 2 and 3 cm: the wide one is for binding. */
const official: Partial<PageSettings> = {
  size: 'A4',
  orient: 'portrait',
  margins: [76, 57, 76, 113],
  font: 'Times New Roman',
  fontSize: 14,
}

/**
 * `now` reaches only the application and the letter, as text such as 05.03.2026. The invoice holds
 * a `TODAY()` formula instead, which `withDayOfMaking` settles when an editor opens it.
 */
export function makeTemplates(now = new Date()): Templates {
  const two = (part: number) => String(part).padStart(2, '0')
  const today = `${two(now.getDate())}.${two(now.getMonth() + 1)}.${now.getFullYear()}`
  const titles = documentTitles()
  const names = workbookTitles()
  // Keys come from the catalogue's titles, so a paper without a title doesn't compile. The
  // language is read at each call, hence it must be settled before `makeTemplates` runs. Without
  // settings the property is left out altogether.
  const form = (key: keyof typeof titles, texts: Form, settings?: Partial<PageSettings>) => ({
    key,
    title: titles[key],
    html: keptTogether(texts[currentLanguage()]),
    ...(settings && { settings }),
  })
  // The first two papers bring no settings and keep those of a new document. Workbooks are built
  // anew at each call, so two results share none of their sheets.
  return {
    docs: [
      form('ariza', application(today)),
      form('xat', letter(today)),
      form('buyruq', businessOrder, official),
      form('bildirishnoma', memorandum, official),
      form('ishonchnoma', powerOfAttorney, official),
      form('tushuntirish', explanation, official),
      form('malumotnoma', employmentCertificate, official),
    ],
    sheets: [
      { key: 'byudjet', title: names.byudjet, wb: budget() },
      { key: 'faktura', title: names.faktura, wb: invoice() },
    ],
  }
}
