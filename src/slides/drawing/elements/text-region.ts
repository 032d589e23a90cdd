// The text of an element: a column of paragraphs inside its box.

import type { Role, ShapeElement, TextElement } from '../../../deck/elements'
import { textArea } from '../../../deck/shapes/library'
import { pt2px } from '../../../deck/size'
import { parasText } from '../../../deck/text/paragraphs'
import { roleStyle } from '../../../deck/text/role-style'
import type { TextParagraph } from '../../../deck/text/types'
import { liftedFrom } from '../../../office/colors/contrast'
import { h } from '../../../shell/base/dom'
import { paintColor } from '../../../shell/safe/colours'
import { _t } from '../../../shell/texts/translate'
import { fontStack } from '../../../shell/ui/fonts'
import type { Drawing } from '../drawing'
import { applyMarkers, markersOf } from '../text/list-markers'
import { ALIGN_CSS, parasToHtml } from '../text/paras-to-html'

const hints: Readonly<Record<Role, () => string>> = {
  title: () => _t('Sarlavha qoʻshish uchun bosing'),
  subtitle: () => _t('Kichik sarlavha qoʻshish uchun bosing'),
  body: () => _t('Matn qoʻshish uchun bosing'),
}

/** Top, middle and bottom as the column of paragraphs says them. */
export const ANCHORS = { t: 'flex-start', m: 'center', b: 'flex-end' } as const
const ENDS = { l: 'flex-start', c: 'center', r: 'flex-end', j: 'flex-start' } as const
const LINK = '#0563c1'
const DIRECTIONS = { vert: 'down', eaVert: 'down', vert270: 'up', over: 'over', wordArtVert: '' } as const

export function txtNode(el: TextElement | ShapeElement, drawing: Drawing): HTMLElement {
  const style = roleStyle(el, drawing.theme)
  const anchor = el.va ?? (el.type === 'shape' ? 'm' : 't')
  const region = h('div', {
    class: 'txt',
    style: {
      // A text that still doesn't fit sticks out below, not over what stands above it.
      justifyContent: `${el.autofit === 'shrink' ? 'safe ' : ''}${ANCHORS[anchor]}`,
      fontFamily: fontStack(style.font),
      fontSize: `${pt2px(style.size)}px`,
      color: paintColor(style.color) ?? '',
      textAlign: ALIGN_CSS[style.align],
      // Lines longer than the box stick out of it on the side that they don't begin at.
      ...(el.nowrap && { whiteSpace: 'pre', alignItems: ENDS[el.paras?.[0]?.align ?? style.align] }),
      ...(el.ins && { padding: sidesCss(el.vert === 'vert270' ? turned(el.ins) : el.ins) }),
      ...areaOf(el),
    },
    html: parasToHtml(el.paras, drawing.slideNumber),
  })
  applyMarkers(region)
  // Nobody writes there any more.
  if (drawing.mode !== 'edit')
    for (const paragraph of region.querySelectorAll<HTMLElement>('p[data-m]'))
      if (!paragraph.textContent) delete paragraph.dataset.m
  region.style.setProperty('--link', linkColor(el, drawing))
  const direction = el.vert && DIRECTIONS[el.vert]
  if (direction) region.classList.add(direction)
  if (el.autofit === 'shrink') region.dataset.fit = String(el.fit ?? 1)
  region.classList.toggle('free', Boolean(el.nowrap))
  const role = el.type === 'text' ? el.role : undefined
  if (role) region.classList.add(role)
  if (role && isEmptyPlace(el)) {
    region.classList.add('ph-empty')
    region.dataset.hint = markedHint((el.type === 'text' && el.hint) || hints[role](), el.paras?.[0])
    // The hint stands where the text will.
    region.style.setProperty('--hint-align', ALIGN_CSS[el.paras?.[0]?.align ?? style.align])
  }
  return region
}

/** Its lines as the paragraphs that they stand for: each item of a list has its own marker. */
function markedHint(hint: string, like: Partial<TextParagraph> = {}): string {
  const lines = hint.split('\n')
  const markers = markersOf(lines.map(() => like))
  return lines.map((line, at) => (markers[at] ? `${markers[at]}\t${line}` : line)).join('\n')
}

/** A place of the layout in which nothing is written yet. */
export const isEmptyPlace = (el: TextElement | ShapeElement): boolean =>
  el.type === 'text' && Boolean(el.role) && !parasText(el.paras).trim()

/** Lines that run upwards are drawn downwards and turned, with the room around them. */
const turned = ([left = 0, top = 0, right = 0, bottom = 0]: readonly number[]) => [right, bottom, left, top]

export const sidesCss = ([left, top, right, bottom]: readonly number[]): string =>
  `${top}px ${right}px ${bottom}px ${left}px`

/** Shapes that aren't boxes keep their text off their corners. */
function areaOf(el: TextElement | ShapeElement): Partial<CSSStyleDeclaration> {
  const [left, top, right, bottom] = textArea(el)
  if (!left && !top && right === 1 && bottom === 1) return {}
  const sides = [top * el.h, (1 - right) * el.w, (1 - bottom) * el.h, left * el.w]
  return { margin: sides.map(side => `${side}px`).join(' ') }
}

/** Blue, or as the theme's file has it, where it can be read on what lies under it. */
function linkColor(el: TextElement | ShapeElement, { theme, ground }: Drawing): string {
  const under = paintColor(el.grad?.c1 ?? el.fill) ?? ground
  return liftedFrom(under, paintColor(theme.scheme?.hlink) ?? LINK, 4.5)
}
