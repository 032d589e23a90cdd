// What the bars of all editors share.

import { published } from '../../shell/base/publish'
import { about } from '../../shell/frame/about/open-about'
import { _t } from '../../shell/texts/translate'
import { shareDoc, sharePdf } from '../share/share'
import type { Category, Tool } from './tool'

/**
 * Two categories, to be spread into the list of an editor. The word processor and the spreadsheet
 * both take them, so each has to know these five commands, and a change here shows in both. Every
 * call gives new objects, which a caller may alter without touching the other editor.
 */
export const alphabetCategories = (): Category[] => [
  {
    name: _t('Lotin ↔ Кирилл'),
    tools: [
      { cmd: 'toCyr', label: _t('Lotin → Кирилл') },
      { cmd: 'toLat', label: _t('Кирилл → Lotin') },
    ],
  },
  {
    name: _t('Yangi alifbo'),
    tools: [
      { cmd: 'toNew', label: _t('Yangi alifboga') },
      { cmd: 'fromNew', label: _t('Amaldagi lotinga') },
      { cmd: 'tryAlphabet', label: _t('Sinab koʻrish') },
    ],
  },
]

/** Saving and sending: the first rows behind the three dots. `format` names the file that "save as" makes. */
export const fileTools = (format: string, { pdf }: { pdf: boolean }): Tool[] => [
  { cmd: 'save', label: _t('Saqlash') },
  { act: () => published<() => unknown>('KelvaraSaveAs')?.(), icon: 'saveas', label: format },
  { act: shareDoc, icon: 'share', label: _t('Yuborish (Telegram, pochta...)') },
  { cmd: 'shareLink', label: _t('Havola orqali ulashish') },
  ...(pdf ? [{ act: sharePdf, icon: 'pdf', label: _t('PDF sifatida yuborish') }] : []),
  { press: '.file-tab', icon: 'folder', label: _t('Saqlash turlari, PDF, chop etish') },
]

/**
 * The row runs the same about as the info button of the phone's home page, so it needs no command
 * from the editor.
 */
export const aboutTool = (): Tool => ({ act: about, icon: 'info', label: _t('Dastur haqida') })
