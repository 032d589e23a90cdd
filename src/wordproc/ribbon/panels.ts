// The title bar's commands and the ribbon of the word processor.
import type { Control } from '../../shell/frame/controls'
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'

export const titleCommands = (): Control[] => [
  { cmd: 'undo', icon: 'undo', title: _t('Bekor qilish (Ctrl+Z)') },
  { cmd: 'redo', icon: 'redo', title: _t('Qaytarish (Ctrl+Y)') },
  { cmd: 'print', icon: 'print', title: _t('Chop etish (Ctrl+P)') },
]

const toggle = (cmd: string, icon: string, title: string): Control => ({ cmd, icon, title, state: cmd })
const letter = (cmd: string, text: string, style: string, title: string): Control => ({
  cmd,
  letter: { text, style },
  title,
  state: cmd,
})

export const panels = (): RibbonPanel[] => [
  {
    tab: 'home',
    label: _t('Bosh sahifa'),
    groups: [
      {
        label: _t('Shrift'),
        blocks: [
          {
            rows: [
              [
                { select: 'fontFamily', title: _t('Shrift'), width: 142 },
                { select: 'fontSize', title: _t('Shrift oʻlchami'), width: 56 },
                {
                  cmd: 'growFont',
                  letter: { text: 'A', style: 'font-size:16px' },
                  title: _t('Shriftni kattalashtirish'),
                },
                {
                  cmd: 'shrinkFont',
                  letter: { text: 'A', style: 'font-size:11px' },
                  title: _t('Shriftni kichraytirish'),
                },
                { cmd: 'removeFormat', icon: 'clear', title: _t('Formatlashni tozalash') },
              ],
              [
                letter('bold', 'B', 'font-weight:700', _t('Qalin (Ctrl+B)')),
                letter('italic', 'I', 'font-style:italic', _t('Kursiv (Ctrl+I)')),
                letter('underline', 'U', 'text-decoration:underline', _t('Tagiga chizish (Ctrl+U)')),
              ],
            ],
          },
        ],
      },
      {
        label: _t('Paragraf'),
        blocks: [
          {
            rows: [
              [
                toggle('insertUnorderedList', 'ul', _t('Belgili roʻyxat')),
                toggle('insertOrderedList', 'ol', _t('Raqamli roʻyxat')),
              ],
              [
                toggle('justifyLeft', 'alignL', _t('Chapga (Ctrl+L)')),
                toggle('justifyCenter', 'alignC', _t('Markazga (Ctrl+E)')),
                toggle('justifyRight', 'alignR', _t('Oʻngga (Ctrl+R)')),
                toggle('justifyFull', 'alignJ', _t('Ikki tomonga (Ctrl+J)')),
              ],
            ],
          },
        ],
      },
    ],
  },
]
