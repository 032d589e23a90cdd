// The command that prints, as every screen names it. What it does is the screen's own.

export const PRINT_COMMAND = {
  label: 'Chop etish',
  icon: 'print',
  keys: 'Ctrl+P',
  alsoKeys: ['Ctrl+Shift+P'],
  keysIn: 'page',
  inReadOnly: true,
} as const
