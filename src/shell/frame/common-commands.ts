// What all editors call alike: names, icons and keys of their common commands. What each of them does is the editor's own.
import type { CommandTable } from './command'

/**
 * Holds partial descriptions that an editor completes: no entry has a run or a menu, and find also
 * lacks the label that a full command requires. The order of keys matters, since tips and menus
 * name the first one, so redo is shown as Ctrl+Y. Cut, copy and paste are marked as the browser's
 * and their keys are merely displayed, while print and find are heard on the whole page. Entries
 * with keys but without keysIn need the focus in the document. The closing satisfies checks each
 * entry against the command type, yet keeps the exact names and literals for whoever uses them.
 */
export const COMMON = {
  undo: { label: 'Bekor qilish##undo', icon: 'undo', keys: 'Ctrl+Z' },
  redo: { label: 'Qaytarish', icon: 'redo', keys: ['Ctrl+Y', 'Ctrl+Shift+Z'] },
  cut: { label: 'Kesish', icon: 'cut', keys: 'Ctrl+X', keysIn: 'browser' },
  copy: { label: 'Nusxa olish', icon: 'copy', keys: 'Ctrl+C', keysIn: 'browser' },
  paste: { label: 'Qoʻyish', icon: 'paste', keys: 'Ctrl+V', keysIn: 'browser' },
  bold: { label: 'Qalin', letter: { text: 'B', style: 'font-weight:700' }, keys: 'Ctrl+B' },
  italic: { label: 'Kursiv', letter: { text: 'I', style: 'font-style:italic' }, keys: 'Ctrl+I' },
  underline: {
    label: 'Tagiga chizish',
    letter: { text: 'U', style: 'text-decoration:underline' },
    keys: 'Ctrl+U',
  },
  strike: { label: 'Oʻrtasidan chizish', letter: { text: 'S', style: 'text-decoration:line-through' } },
  subscript: { label: 'Pastki indeks', letter: { text: 'x₂', style: '' }, keys: 'Ctrl+=' },
  superscript: { label: 'Yuqori indeks', letter: { text: 'x²', style: '' }, keys: 'Ctrl+Shift+=' },
  growFont: {
    label: 'Shriftni kattalashtirish',
    letter: { text: 'A', style: 'font-size:16px;font-weight:600' },
    keys: ['Ctrl+]', 'Ctrl+Shift+.'],
  },
  shrinkFont: {
    label: 'Shriftni kichraytirish',
    letter: { text: 'A', style: 'font-size:11px;font-weight:600' },
    keys: ['Ctrl+[', 'Ctrl+Shift+,'],
  },
  colorMenu: { label: 'Shrift rangi', icon: 'color' },
  removeFormat: { label: 'Formatlashni tozalash', icon: 'clear' },
  painter: { label: 'Formatni koʻchirish', icon: 'brush' },
  link: { label: 'Havola', icon: 'link', keys: 'Ctrl+K' },
  print: {
    label: 'Chop etish',
    icon: 'print',
    keys: 'Ctrl+P',
    alsoKeys: ['Ctrl+Shift+P'],
    keysIn: 'page',
    inReadOnly: true,
  },
  find: { icon: 'search', keys: 'Ctrl+F', keysIn: 'page' },
} as const satisfies Readonly<Record<string, Partial<CommandTable<never>[string]>>>
