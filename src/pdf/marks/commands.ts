// The commands of marks, for ribbon, phone bar and keys.

import { _t } from '../../shell/texts/translate'
import { svgIcon } from '../../shell/ui/icons'
import { toast } from '../../shell/ui/toast'
import type { PdfCommands } from '../screen/commands'
import type { MarkEditor } from './editor'
import { KINDS, TYPES } from './kinds/kinds'
import { colourMenu, colourType, widthRows } from './recolour'
import { placePicture } from './signatures/place-picture'

/** A dot in the colour that marks will have. */
const DOT = svgIcon('<circle cx="12" cy="12" r="9" fill="var(--mark-colour)" stroke="rgb(22 30 50 / 0.25)"/>')

/**
 * Makes one command for each kind of mark that has a button and joins them with the fixed ones.
 * State such as `on` and `ready` is given as functions, so it is read from the editor when asked
 * and not kept here.
 */
export function markCommands(editor: MarkEditor): PdfCommands {
  const tools: Record<string, PdfCommands[string]> = {}
  for (const type of TYPES) {
    const { button } = KINDS[type]
    if (!button) continue
    tools[button.command] = {
      ...button.shown,
      on: () => editor.tool === type,
      // Pressed once more, a tool is put away.
      run: () => editor.take(editor.tool === type ? 'select' : type),
    }
  }
  // The dot of the colour command is drawn with this CSS variable, so setting it recolours the
  // icon without drawing it again.
  editor.screen.on('chosen', () => {
    document.body.style.setProperty('--mark-colour', editor.looks.colorOf(colourType(editor)))
  })
  // Until something is chosen for the first time, the dot has the highlight's colour.
  document.body.style.setProperty('--mark-colour', editor.looks.colorOf('highlight'))

  return {
    selectTool: {
      label: 'Tanlash',
      tip: 'Matnni belgilash va izohni tanlash (Esc)',
      icon: 'pointer',
      on: () => editor.tool === 'select',
      run: () => editor.take('select'),
    },
    ...tools,
    signature: {
      label: 'Imzo qoʻyish',
      tip: 'Imzo chizish, yozish yoki rasmdan qoʻyish',
      icon: 'sign',
      // The dialog's module is loaded when the command is run, not together with the commands.
      run: async () => (await import('./signatures/signature-dialog')).signatureDialog(editor),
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
      // Run without an anchor, as by a key, the menu gets null.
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
      // Delete and Backspace belong to this command only while a mark is selected.
      keysWhen: () => editor.selected !== undefined,
      ready: () => editor.selected !== undefined,
      run: () => {
        // Checked here too, so that a run with nothing selected ends in a hint instead of an
        // error.
        const { selected } = editor
        if (selected) editor.remove(selected.id)
        else toast(_t('Avval izohni tanlang'))
      },
    },
    leaveTool: {
      label: 'Asbobni yopish',
      keys: 'Escape',
      // With the select tool in hand and no mark selected there is nothing to leave, so Escape
      // isn't claimed.
      keysWhen: () => editor.tool !== 'select' || editor.selected !== undefined,
      run: () => {
        editor.select()
        editor.take('select')
      },
    },
  }
}
