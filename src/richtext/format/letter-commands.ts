// What every text can do with its letters and paragraphs, and taking changes back.
import { COMMON } from '../../shell/frame/common-commands'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { alignBlocks } from './block-style'
import { stepFont } from './font-size'
import { exec } from './letters'
import type { LookName } from './looks'
import { toggleState } from './selected-look'

/**
 * For selected text `run` gives exec no value, so the new state comes from the selection: a look
 * that only part of it has, for which `on` says 'mixed', is first given to all of it, and the next
 * run takes it off. The one name has to be a key both of STATES and of the table of looks.
 */
const toggle = (name: LookName) => ({
  on: (surface: TextSurface) => toggleState(surface, name),
  run: (surface: TextSurface) => exec(surface, name),
})

/**
 * `name` only asks for the state and `side` only does the work, so the caller has to keep the two
 * together: 'justifyFull' goes with 'justify', the value that STATES compares with text-align.
 */
const align = (name: string, side: 'left' | 'center' | 'right' | 'justify') => ({
  on: (surface: TextSurface) => toggleState(surface, name),
  run: (surface: TextSurface) => alignBlocks(surface, side),
})

/**
 * What stands after a spread of COMMON wins over it: removeFormat has Ctrl+Space whatever COMMON
 * says. undo and redo go straight to the surface, without the checkpoint that exec takes first.
 */
export const letterCommands: TextCommands = {
  undo: { ...COMMON.undo, ready: surface => surface.canUndo(), run: surface => surface.undo() },
  redo: { ...COMMON.redo, ready: surface => surface.canRedo(), run: surface => surface.redo() },

  bold: { ...COMMON.bold, alsoKeys: ['Ctrl+Shift+B'], ...toggle('bold') },
  italic: { ...COMMON.italic, alsoKeys: ['Ctrl+Shift+I'], ...toggle('italic') },
  underline: { ...COMMON.underline, alsoKeys: ['Ctrl+Shift+U'], ...toggle('underline') },
  strikeThrough: { ...COMMON.strike, ...toggle('strikeThrough') },
  subscript: { ...COMMON.subscript, ...toggle('subscript') },
  superscript: { ...COMMON.superscript, ...toggle('superscript') },
  growFont: { ...COMMON.growFont, run: surface => stepFont(surface, 1) },
  shrinkFont: { ...COMMON.shrinkFont, run: surface => stepFont(surface, -1) },
  removeFormat: { ...COMMON.removeFormat, keys: 'Ctrl+Space', run: surface => exec(surface, 'removeFormat') },

  justifyLeft: { label: 'Chapga', icon: 'alignL', keys: 'Ctrl+L', ...align('justifyLeft', 'left') },
  justifyCenter: { label: 'Markazga', icon: 'alignC', keys: 'Ctrl+E', ...align('justifyCenter', 'center') },
  justifyRight: {
    label: 'Oʻngga',
    icon: 'alignR',
    keys: 'Ctrl+R',
    alsoKeys: ['Ctrl+Shift+R'],
    ...align('justifyRight', 'right'),
  },
  justifyFull: {
    label: 'Ikki tomonga',
    icon: 'alignJ',
    keys: 'Ctrl+J',
    alsoKeys: ['Ctrl+Shift+J'],
    ...align('justifyFull', 'justify'),
  },
}
