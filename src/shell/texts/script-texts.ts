// A script that is loaded on first need is a bundle of its own, with a translation of its own that knows
// neither the language nor any row. It takes over what the page has settled.
import { published } from '../base/publish'
import { addRows, type Dictionary, type Language, settleLanguage } from './translate'

/** The first call of a script on demand. `dictionaries` holds the rows that only this script needs. */
export function startScript(...dictionaries: readonly Dictionary[]): void {
  const page = published<{ lang: Language; mac: boolean }>('I18N')
  if (page) settleLanguage(page.lang, page.mac)
  addRows(published<Dictionary>('I18N_DICT') ?? {}, ...dictionaries)
}
