// Changes the letter case of the selected text, whatever formatting cuts it into.
import type { TextPiece } from '../../language/scripts/text-nodes'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { rewriteText } from '../input/put-text'
import { keepSelection } from '../selection/keep-selection'
import { selectedRuns, textOf } from '../selection/text-runs'
import { blockOf } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { caseChanger, type LetterCase, nextCase, PARAGRAPH_END } from './letter-case'

export const caseCommands: TextCommands = {
  caseMenu: {
    label: 'Registrni oʻzgartirish',
    letter: { text: 'Aa', style: '' },
    menu(surface) {
      const entry = (label: string, letterCase: LetterCase) => ({
        label,
        action: () => changeCase(surface, letterCase),
      })
      return [
        entry(_t('Gap boshi katta harf bilan.'), 'sentence'),
        entry(_t('kichik harflar'), 'lower'),
        entry(_t('KATTA HARFLAR'), 'upper'),
        entry(_t('Har Soʻz Katta Harf Bilan'), 'title'),
      ]
    },
  },
  nextCase: {
    label: 'Harflar: kichik → KATTA → Har Soʻz',
    keys: 'Shift+F3',
    // The texts of all runs are joined into one string first, so the next case is chosen once for
    // the whole selection and not piece by piece.
    run: surface => changeCase(surface, nextCase(selectedRuns(surface).flat().map(textOf).join(''))),
  },
}

export function changeCase(surface: TextSurface, letterCase: LetterCase): void {
  // The selection has to be restored before `selectedRuns` reads it. With no runs the function
  // ends at the toast, before `checkpoint` and `changed`.
  surface.restoreSel()
  const runs = selectedRuns(surface)
  if (runs.length === 0) {
    toast(_t('Avval matnni belgilang'))
    return
  }
  surface.checkpoint()
  // One changer serves all pieces in reading order because it remembers what came before: a word
  // cut into "oʻtin" and "chi" becomes "Oʻtin" and "chi" in title case, not "Chi".
  const change = caseChanger(letterCase)
  const written: [TextPiece, string][] = []
  keepSelection(surface, () => {
    let block: Element | null = null
    for (const run of runs) {
      const home = blockOf(surface, run[0]?.node ?? null)
      // Only the changer's memory matters here, so the result is dropped. A run in another block
      // than the last is announced as a new paragraph, where a sentence starts afresh.
      change(home === block ? '\n' : PARAGRAPH_END)
      block = home
      for (const piece of run) {
        const [before, after] = [textOf(piece), change(textOf(piece))]
        if (after !== before) written.push([piece, after])
      }
    }
    // Written last piece first, so that a text that changes its length can't shift the places of
    // pieces still waiting before it.
    for (const [piece, text] of written.reverse()) rewriteText(surface, piece, text)
  })
  surface.changed()
}
