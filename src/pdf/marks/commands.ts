// The commands of marks, for ribbon, phone bar and keys.

import { _t } from '../../shell/texts/translate'
import { svgIcon } from '../../shell/ui/icons'
import { toast } from '../../shell/ui/toast'
import type { PdfCommands } from '../screen/commands'
import type { MarkEditor } from './editor'
import { colourMenu, colourType, widthRows } from './recolour'
import { placePicture } from './signatures/place-picture'
import { signatureDialog } from './signatures/signature-dialog'
import type { Tool } from './tools/tools'

/** A dot in the colour that marks will have. */
const DOT = svgIcon('<circle cx="12" cy="12" r="9" fill="var(--mark-colour)" stroke="rgb(22 30 50 / 0.25)"/>')

export function markCommands(editor: MarkEditor): PdfCommands {
  /** Pressed once more, a tool is put away. */
  const tool = (
    name: Tool,
    label: string,
    icon: string,
    tip?: string,
    short?: string,
  ): PdfCommands[string] => ({
    label,
    icon,
    ...(tip && { tip }),
    ...(short && { short }),
    on: () => editor.tool === name,
    run: () => editor.take(editor.tool === name ? 'select' : name),
  })

  editor.screen.on('chosen', () => {
    document.body.style.setProperty('--mark-colour', editor.looks.colorOf(colourType(editor)))
  })
  document.body.style.setProperty('--mark-colour', editor.looks.colorOf('highlight'))

  return {
    selectTool: {
      label: 'Tanlash',
      tip: 'Matnni belgilash va izohni tanlash (Esc)',
      icon: 'pointer',
      on: () => editor.tool === 'select',
      run: () => editor.take('select'),
    },
    highlight: tool('highlight', 'Marker (belgilash)', 'highlight', 'Matnni rang bilan belgilash', 'Marker'),
    underline: tool('underline', 'Tagiga chizish##mark', 'underline', 'Matn tagiga chizish'),
    strike: tool('strike', 'Ustidan chizish##mark', 'strike', 'Matn ustidan chizish'),
    note: tool('note', 'Izoh yozish##mark', 'note', 'Sahifaga yopishqoq izoh qoʻyish'),
    ink: tool('ink', 'Qalam', 'pen', 'Qoʻlda chizish'),
    textMark: tool('text', 'Matn yozish', 'textbox', 'Sahifaga matn yozish', 'Matn'),
    checkMark: tool('check', 'Belgi ✓', 'check', 'Belgi qoʻyish ✓'),
    crossMark: tool('cross', 'Belgi ✗', 'close', 'Belgi qoʻyish ✗'),
    dateMark: tool('date', 'Sana', 'calendar', 'Bugungi sanani qoʻyish'),
    whiteOut: tool(
      'white',
      'Oq boʻyoq',
      'whiteout',
      'Eski yozuvni oq rang bilan yopish (ustidan yangisini yozish mumkin)',
    ),
    signature: {
      label: 'Imzo qoʻyish',
      tip: 'Imzo chizish, yozish yoki rasmdan qoʻyish',
      icon: 'sign',
      run: () => signatureDialog(editor),
    },
    pictureMark: {
      label: 'Rasm (muhr, logotip)',
      short: 'Rasm',
      tip: 'Sahifaga rasm (muhr, logotip) qoʻyish',
      icon: 'image',
      run: () => placePicture(editor),
    },
    markColor: {
      label: 'Rang',
      icon: DOT,
      opensMenu: true,
      run: (_screen, { anchor = null }) => colourMenu(editor, anchor),
    },
    markWidth: {
      label: 'Qalinlik va oʻlcham',
      tip: 'Chiziq qalinligi va matn oʻlchami',
      icon: 'lineWidths',
      menu: () => widthRows(editor),
    },
    deleteMark: {
      label: 'Tanlangan izohni oʻchirish',
      short: 'Oʻchirish',
      icon: 'trash',
      keys: 'Delete',
      alsoKeys: ['Backspace'],
      keysWhen: () => editor.selected !== undefined,
      ready: () => editor.selected !== undefined,
      run: () => {
        const { selected } = editor
        if (selected) editor.remove(selected.id)
        else toast(_t('Avval izohni tanlang'))
      },
    },
    leaveTool: {
      label: 'Asbobni yopish',
      keys: 'Escape',
      keysWhen: () => editor.tool !== 'select' || editor.selected !== undefined,
      run: () => {
        editor.select()
        editor.take('select')
      },
    },
  }
}
