// What every text can do with its letters and paragraphs, and taking changes back.
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { alignBlocks } from './block-style'
import { stepFont } from './font-size'
import { exec } from './letters'
import type { LookName } from './looks'
import { toggleState } from './selected-look'

const toggle = (name: LookName) => ({
  on: (surface: TextSurface) => toggleState(surface, name),
  run: (surface: TextSurface) => exec(surface, name),
})

const align = (name: string, side: 'left' | 'center' | 'right' | 'justify') => ({
  on: (surface: TextSurface) => toggleState(surface, name),
  run: (surface: TextSurface) => alignBlocks(surface, side),
})

export const letterCommands: TextCommands = {
  undo: {
    label: 'Bekor qilish##undo',
    icon: 'undo',
    keys: 'Ctrl+Z',
    ready: surface => surface.canUndo(),
    run: surface => surface.undo(),
  },
  redo: {
    label: 'Qaytarish',
    icon: 'redo',
    keys: ['Ctrl+Y', 'Ctrl+Shift+Z'],
    ready: surface => surface.canRedo(),
    run: surface => surface.redo(),
  },

  bold: {
    label: 'Qalin',
    letter: { text: 'B', style: 'font-weight:700' },
    keys: 'Ctrl+B',
    alsoKeys: ['Ctrl+Shift+B'],
    ...toggle('bold'),
  },
  italic: {
    label: 'Kursiv',
    letter: { text: 'I', style: 'font-style:italic' },
    keys: 'Ctrl+I',
    alsoKeys: ['Ctrl+Shift+I'],
    ...toggle('italic'),
  },
  underline: {
    label: 'Tagiga chizish',
    letter: { text: 'U', style: 'text-decoration:underline' },
    keys: 'Ctrl+U',
    alsoKeys: ['Ctrl+Shift+U'],
    ...toggle('underline'),
  },
  strikeThrough: {
    label: 'Oʻrtasidan chizish',
    letter: { text: 'S', style: 'text-decoration:line-through' },
    ...toggle('strikeThrough'),
  },
  subscript: {
    label: 'Pastki indeks',
    letter: { text: 'x₂', style: '' },
    keys: 'Ctrl+=',
    ...toggle('subscript'),
  },
  superscript: {
    label: 'Yuqori indeks',
    letter: { text: 'x²', style: '' },
    keys: 'Ctrl+Shift+=',
    ...toggle('superscript'),
  },
  growFont: {
    label: 'Shriftni kattalashtirish',
    letter: { text: 'A', style: 'font-size:16px;font-weight:600' },
    keys: ['Ctrl+]', 'Ctrl+Shift+.'],
    run: surface => stepFont(surface, 1),
  },
  shrinkFont: {
    label: 'Shriftni kichraytirish',
    letter: { text: 'A', style: 'font-size:11px;font-weight:600' },
    keys: ['Ctrl+[', 'Ctrl+Shift+,'],
    run: surface => stepFont(surface, -1),
  },
  removeFormat: {
    label: 'Formatlashni tozalash',
    icon: 'clear',
    keys: 'Ctrl+Space',
    run: surface => exec(surface, 'removeFormat'),
  },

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
