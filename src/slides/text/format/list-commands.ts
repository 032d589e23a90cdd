// Lists: bullets and numbers, what they look like, and where the numbers begin.

import { LVL_BU } from '../../../deck/text/bullets'
import type { TextParagraph } from '../../../deck/text/types'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { closeMenu } from '../../../shell/ui/menu'
import { prompt } from '../../../shell/ui/modal'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { changeParagraphs, chosenParagraphs } from './paragraphs'
import type { Formatting } from './targets'

const BULLETS = ['•', '◦', '▪', '–', '✓', '➤', '★', '◆', '❖', '→']
/** The samples say it in every language. */
const NUMBERS: readonly (readonly [type: string, sample: string])[] = [
  ['arabicPeriod', '1.  2.  3.'],
  ['arabicParenR', '1)  2)  3)'],
  ['alphaLcParenR', 'a)  b)  c)'],
  ['alphaLcPeriod', 'a.  b.  c.'],
  ['alphaUcPeriod', 'A.  B.  C.'],
  ['romanUcPeriod', 'I.  II.  III.'],
  ['romanLcPeriod', 'i.  ii.  iii.'],
]
const MOST = 9999

export function listCommands(format: Formatting): CommandTable {
  const isList = (stage: Stage, kind: TextParagraph['list']) => {
    const paragraphs = chosenParagraphs(format, stage)
    return paragraphs.length > 0 && paragraphs.every(({ list }) => list === kind)
  }
  const toggle = (kind: 'bullet' | 'number') => ({
    duringEdit: true as const,
    on: (stage: Stage) => isList(stage, kind),
    run(stage: Stage) {
      const off = isList(stage, kind)
      changeParagraphs(format, stage, paragraph => {
        if (off || !paragraph.list) endList(paragraph)
        if (!off) paragraph.list = kind
      })
    },
  })
  const withBullet = (stage: Stage, bullet: string) =>
    changeParagraphs(format, stage, paragraph => {
      endList(paragraph)
      paragraph.list = 'bullet'
      if (bullet !== LVL_BU[paragraph.lvl ?? 0]) paragraph.bu = bullet
    })
  const numbered = (stage: Stage, type: string, start?: number) =>
    changeParagraphs(format, stage, paragraph => {
      const before = paragraph.start
      endList(paragraph)
      paragraph.list = 'number'
      if (type !== 'arabicPeriod') paragraph.num = type
      const first = start ?? before ?? 1
      if (first > 1) paragraph.start = first
    })

  return {
    bullets: { label: 'Belgili roʻyxat', icon: 'ul', ...toggle('bullet') },
    numbering: { label: 'Raqamli roʻyxat', icon: 'ol', ...toggle('number') },
    bulletMenu: {
      label: 'Roʻyxat belgisi',
      duringEdit: true,
      menu: stage => [
        { header: _t('Roʻyxat belgisi') },
        { el: bulletGrid(bullet => withBullet(stage, bullet)) },
        '-',
        { label: _t('Roʻyxatsiz'), action: () => changeParagraphs(format, stage, endList) },
      ],
    },
    numberMenu: {
      label: 'Raqamlash turi',
      duringEdit: true,
      menu: stage => [
        { header: _t('Raqamlash turi') },
        ...NUMBERS.map(([type, sample]) => ({ label: sample, action: () => numbered(stage, type) })),
        '-',
        { label: _t('Boshlanish raqami...'), action: () => void askStart(stage) },
      ],
    },
  }

  async function askStart(stage: Stage): Promise<void> {
    const [first] = chosenParagraphs(format, stage)
    const answer = await prompt(
      _t('Boshlanish raqami'),
      _t('Roʻyxat qaysi raqamdan boshlansin?'),
      String(first?.start ?? 1),
    )
    const start = Math.min(MOST, Math.round(Number(answer)))
    if (start >= 1) numbered(stage, first?.num ?? 'arabicPeriod', start)
  }
}

const bulletGrid = (choose: (bullet: string) => void): HTMLElement =>
  h(
    'div',
    { class: 'bullet-grid' },
    BULLETS.map(bullet =>
      h(
        'button',
        {
          type: 'button',
          class: 'shape-tile',
          role: 'menuitem',
          onmousedown: (event: Event) => event.preventDefault(),
          onclick: () => {
            closeMenu()
            choose(bullet)
          },
        },
        bullet,
      ),
    ),
  )

export function endList(paragraph: TextParagraph): void {
  for (const field of ['list', 'bu', 'num', 'start', 'ind'] as const) delete paragraph[field]
}
