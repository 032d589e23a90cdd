// The four kinds of documents as the home screen speaks of them, in the order of its tiles.
import { appName } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { canOpen, hasScreen } from '../files/screens'
import type { DocKind } from '../store/types'

export interface KindTexts {
  kind: DocKind
  /** The format that its files are known by, and the older one. */
  office: string
  ext: string
  oldExt?: string
  picture: string
  title: string
  line: string
  /** What the tile does. */
  action: string
}

/** Only the kinds that the suite has a screen for. */
export const shownKinds = (): KindTexts[] =>
  [
    {
      kind: 'doc' as const,
      office: 'Word',
      ext: '.docx',
      oldExt: canOpen('doc') ? '.doc' : undefined,
      picture: 'brand/icon-hujjat.svg',
      title: appName('doc'),
      line: _t('Xat, ariza, shartnoma, referat'),
      action: _t('+ Yangi hujjat'),
    },
    {
      kind: 'sheet' as const,
      office: 'Excel',
      ext: '.xlsx',
      oldExt: '.xls',
      picture: 'brand/icon-jadval.svg',
      title: appName('sheet'),
      line: _t('Roʻyxat, hisob-kitob, byudjet, formulalar'),
      action: _t('+ Yangi jadval'),
    },
    {
      kind: 'slides' as const,
      office: 'PowerPoint',
      ext: '.pptx',
      oldExt: '.ppt',
      picture: 'brand/icon-taqdimot.svg',
      title: appName('slides'),
      line: _t('Dars, hisobot, loyiha slaydlari'),
      action: _t('+ Yangi taqdimot'),
    },
    {
      kind: 'pdf' as const,
      office: 'PDF',
      ext: '.pdf',
      picture: 'brand/icon-pdf.svg',
      title: 'Kelvara PDF',
      line: _t('Oʻqish, izoh, imzo, forma toʻldirish'),
      action: _t('PDF ochish'),
    },
  ].filter(({ kind }) => hasScreen(kind))
