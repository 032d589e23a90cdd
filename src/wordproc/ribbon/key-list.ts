// The list of keys that F1 shows: those of commands by name, and the others with what they do.
import type { KeySection } from '../../editor/shortcuts'
import { _t } from '../../shell/texts/translate'

/**
 * Groups the keys into titled sections in two forms of row. A bare string is the name of a command
 * and must match its name in the command table, so its keys aren't repeated here. A pair spells
 * out keys and description itself, as for Ctrl+A and Tab, which are listed under no command.
 * Titles and descriptions are looked up on each call, not at import.
 */
export const keySections = (): readonly KeySection[] => [
  { title: _t('Fayl'), rows: ['save', 'saveAs', 'openFile', 'newFile', 'print'] },
  {
    title: _t('Tahrirlash'),
    rows: [
      'undo',
      'redo',
      'copy',
      'cut',
      'paste',
      'pastePlain',
      'find',
      'replace',
      ['Ctrl+A', _t('Hammasini belgilash')],
      ['Tab / Shift+Tab', _t('Jadvalda keyingi / oldingi katak; roʻyxatda daraja')],
    ],
  },
  {
    title: _t('Belgilar formati'),
    rows: [
      'bold',
      'italic',
      'underline',
      'growFont',
      'shrinkFont',
      'subscript',
      'superscript',
      'removeFormat',
      'nextCase',
    ],
  },
  {
    title: _t('Paragraf'),
    rows: [
      'justifyLeft',
      'justifyCenter',
      'justifyRight',
      'justifyFull',
      'spacing1',
      'spacing15',
      'spacing2',
      'heading1',
      'heading2',
      'heading3',
      'normalText',
      'insertUnorderedList',
      'indent',
      'outdent',
    ],
  },
  {
    title: _t('Qoʻshish##tab'),
    rows: ['link', 'pageBreak', 'footnote', 'endnote', 'addComment', 'trackToggle', 'shortcuts'],
  },
]
