// Changes the letter case of the selected text, whatever formatting cuts it into.
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'
import { blockOf } from '../surface/primitives'
import { keepSelection } from '../selection/keep-selection'
import { caseChanger, type LetterCase, nextCase, PARAGRAPH_END } from './letter-case'
import { selectedRuns, textOf } from '../selection/text-runs'

export const caseCommands: CommandTable = {
  caseMenu: (editor, { anchor = null }) => {
    const entry = (label: string, letterCase: LetterCase) => ({
      label,
      action: () => changeCase(editor, letterCase),
    })
    menu(anchor, [
      entry(_t('Gap boshi katta harf bilan.'), 'sentence'),
      entry(_t('kichik harflar'), 'lower'),
      entry(_t('KATTA HARFLAR'), 'upper'),
      entry(_t('Har Soʻz Katta Harf Bilan'), 'title'),
    ])
  },
  nextCase: editor => changeCase(editor, nextCase(selectedRuns(editor).flat().map(textOf).join(''))),
}

export function changeCase(editor: Editor, letterCase: LetterCase): void {
  editor.restoreSel()
  const runs = selectedRuns(editor)
  if (runs.length === 0) {
    toast(_t('Avval matnni belgilang'))
    return
  }
  editor.checkpoint()
  const change = caseChanger(letterCase)
  keepSelection(editor, () => {
    let block: Element | null = null
    for (const run of runs) {
      const home = blockOf(editor, run[0]?.node ?? null)
      change(home === block ? '\n' : PARAGRAPH_END)
      block = home
      for (const piece of run) {
        const { node, start, end } = piece
        const [before, after] = [textOf(piece), change(textOf(piece))]
        if (after !== before) node.replaceData(start, end - start, after)
      }
    }
  })
  editor.changed()
}
